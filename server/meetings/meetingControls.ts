import type { World } from '../world';
import { dateOfId, dayAfter } from './dates';
import { directoryChanged, directoryOf } from './directory';
import { largeDirectory } from './largeDirectory';
import { publicSetOf } from './publicSet';
import type { Exception, Slot } from './records';

export const meetingControls = {
  /** What the app is told, for example to look up a slot's next dates. */
  publishedMeetings: (world: World) => publicSetOf(directoryOf(world), world.now()),
  reportedMeetings: (world: World) => directoryOf(world).reports,

  cancelDate: (world: World, occurrenceId: number, note = '') =>
    changeDate(world, occurrenceId, () => ({ kind: 'cancelled', note })),
  moveDate: (world: World, occurrenceId: number, byDays = 1, note = '') =>
    changeDate(world, occurrenceId, (day) => ({
      kind: 'moved',
      note,
      new_date: dayAfter(day, byDays),
    })),
  /** Takes a slot out of the directory and tells those who have it why. */
  removeSlot(world: World, slotId: number, note = '') {
    changeSlot(world, slotId, { status: 'cancelled', status_note: note });
  },

  /** What phones then download is out of date at once. */
  endMeetingsNow(world: World) {
    const directory = directoryOf(world);
    directory.endsAt = world.now();
    directory.changedAt = world.now();
  },
  /** Replaces the town's meetings by so many of others. */
  fillMeetings(world: World, slotCount: number) {
    Object.assign(directoryOf(world), largeDirectory(slotCount, world.now()));
  },
};

function changeSlot(world: World, slotId: number, changes: Partial<Slot>) {
  const directory = directoryOf(world);
  const slot = directory.slots.find(({ id }) => id === slotId);
  if (!slot) throw new Error(`There is no slot ${slotId}`);
  Object.assign(slot, changes);
  directoryChanged(world, [slot]);
}

function changeDate(
  world: World,
  occurrenceId: number,
  change: (regularDay: string) => Omit<Exception, 'date'>,
) {
  const { slotId, regularDay } = dateOfId(occurrenceId);
  const slot = directoryOf(world).slots.find(({ id }) => id === slotId);
  const others = slot?.exceptions.filter(({ date }) => date !== regularDay) ?? [];
  changeSlot(world, slotId, {
    exceptions: [...others, { date: regularDay, ...change(regularDay) }],
  });
}
