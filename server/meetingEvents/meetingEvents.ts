import { datesBetween, type MeetingDate } from '../meetings/dates';
import { directoryOf } from '../meetings/directory';
import { DAY_MS } from '../rateLimits';
import type { World } from '../world';
import { worldState } from '../worldState';
import type { EventContent } from './records';
import { startingEvents } from './startingEvents';

export const meetingEvents = worldState(startingEvents);

/** No date is moved further away from its regular day. */
const AROUND_MS = 15 * DAY_MS;

interface Occurrence {
  /** Null when the slot no longer meets on that day. */
  date: MeetingDate | null;
  state: 'ok' | 'cancelled' | 'missing';
}

/** What has become of the date that an event belongs to. */
export function occurrenceOf(
  world: World,
  { slot_id, original_date }: Pick<EventContent, 'slot_id' | 'original_date'>,
): Occurrence {
  const { slots, groups } = directoryOf(world);
  const slot = slots.find(({ id }) => id === slot_id);
  const group = groups.find(({ id }) => id === slot?.group_id);
  const day = Date.parse(original_date);
  const date =
    slot &&
    datesBetween(slot, day - AROUND_MS, day + AROUND_MS).find(
      ({ regularDay }) => regularDay === original_date,
    );
  if (!date || slot.status !== 'active' || group?.status !== 'active') {
    return { date: null, state: 'missing' };
  }
  return { date, state: date.exception?.kind === 'cancelled' ? 'cancelled' : 'ok' };
}
