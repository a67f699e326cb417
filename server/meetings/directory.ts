import { worldState } from '../worldState';
import type { Directory } from './records';
import { townGroups } from './town/groups';
import { townPlaces } from './town/places';
import { townSlots, withTownExceptions } from './town/slots';

/** Whoever changes something in it sets `changedAt` too: phones ask for changes only. */
export const directoryOf = worldState((world): Directory => {
  const now = world.now();
  return {
    groups: townGroups(now),
    locations: townPlaces(),
    slots: withTownExceptions(townSlots(), now),
    reports: [],
    changedAt: now,
    endsAt: null,
  };
});
