import { recordMeetingChange } from '../push/meetingChanges';
import type { World } from '../world';
import { worldState } from '../worldState';
import type { Directory, Slot } from './records';
import { townGroups } from './town/groups';
import { townPlaces } from './town/places';
import { townReports } from './town/reports';
import { townSlots, withTownExceptions } from './town/slots';

/** Whoever changes something in it says so by `directoryChanged`: phones ask for changes only. */
export const directoryOf = worldState((world): Directory => {
  const now = world.now();
  return {
    groups: townGroups(now),
    locations: townPlaces(),
    slots: withTownExceptions(townSlots(), now),
    reports: townReports(now),
    changedAt: now,
    endsAt: null,
  };
});

/** The slots are those whose own members may be told that something is different now. */
export function directoryChanged(world: World, slots: Slot[]) {
  directoryOf(world).changedAt = world.now();
  for (const { id } of slots) recordMeetingChange(world, id);
}
