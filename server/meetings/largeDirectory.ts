/*
 * Builds a directory of any wished size by repeating the town's active groups, places and slots,
 * shifting their ids in each copy so that references stay within that copy. `fillMeetings` lays
 * the result over the directory in use.
 */
import { type Directory, type Recurrence, WEEKDAYS } from './records';
import { townGroups } from './town/groups';
import { townPlaces } from './town/places';
import { townSlots } from './town/slots';

/** The town over and over, until there are so many slots: what a whole country may grow to. */
export function largeDirectory(slotCount: number, now: number): Directory {
  const directory: Directory = {
    groups: [],
    locations: [],
    slots: [],
    reports: [],
    changedAt: now,
    endsAt: null,
  };
  const places = townPlaces();
  // Inactive groups go, and their slots with them, so no `movedToGroupId` is left to renumber.
  const groups = townGroups(now).filter(({ status }) => status === 'active');
  const slots = townSlots().filter(
    ({ status, group_id }) => status === 'active' && groups.some(({ id }) => id === group_id),
  );
  for (let copy = 0; directory.slots.length < slotCount; copy++) {
    // Slot ids move by 10,000, so a slot's id divided by 100 still gives its group: in copy 2,
    // slot 1101 becomes 21101 and group 11 becomes 211.
    const groupId = (id: number) => id + copy * 100;
    const district = copy > 0 ? `Osiedle ${copy}` : null;
    directory.groups.push(
      ...groups.map((group) => ({
        ...group,
        id: groupId(group.id),
        name: district ? `${group.name} ${copy}` : group.name,
      })),
    );
    directory.locations.push(
      ...places.map((place) => ({
        ...place,
        id: groupId(place.id),
        district: district ?? place.district,
      })),
    );
    // The last copy is cut to the exact count, though its groups and places are added whole.
    // Minutes are overwritten even in copy 0: 18:30 becomes 18:00, and 18:05 in copy 1.
    directory.slots.push(
      ...slots.slice(0, slotCount - directory.slots.length).map((slot) => ({
        ...slot,
        id: slot.id + copy * 10_000,
        group_id: groupId(slot.group_id),
        location_id: slot.location_id === null ? null : groupId(slot.location_id),
        recurrence: sparse(slot.recurrence, copy),
        start_time: `${slot.start_time.slice(0, 3)}${String((copy * 5) % 60).padStart(2, '0')}`,
      })),
    );
  }
  return directory;
}

/** The meetings of every two hours would be most of them, were they there each day. */
function sparse(recurrence: Recurrence, copy: number): Recurrence {
  if (recurrence.pattern !== 'daily') return recurrence;
  return { pattern: 'weekly', weekday: WEEKDAYS[copy % 7] ?? 'SU' };
}
