/*
 * Works out which group anniversary an admin could announce next: it finds the one near today,
 * then the earliest meeting from that day on that isn't called off. It gives null when there is
 * nothing to suggest, and also once an event for that many years exists, whatever its date.
 */
import { dayKey } from '../../src/frame/time/zonedTime';
import { isoTime } from '../account/accounts';
import { datesBetween, dayAfter } from '../meetings/dates';
import { directoryOf } from '../meetings/directory';
import type { Group } from '../meetings/records';
import { DAY_MS } from '../rateLimits';
import type { World } from '../world';
import { meetingEvents } from './meetingEvents';

const AHEAD_DAYS = 60;
/** An anniversary may still be kept at the next meeting. */
const BEHIND_DAYS = 7;

/** The group's next anniversary, with the first meeting at which it can be kept. */
export function suggestionFor(world: World, group: Group) {
  const { founded_on } = group;
  if (!founded_on || group.status !== 'active') return null;
  const now = world.now();
  const today = dayKey(now, 'Europe/Warsaw');
  const thisYear = Number(today.slice(0, 4));
  // Near New Year the anniversary may fall in the year before or after: on 2025-01-03, a group
  // founded on 1990-12-30 gets 2024-12-30, its 34th. The days compare correctly as text.
  const anniversary_date = [thisYear - 1, thisYear, thisYear + 1]
    .map((year) => `${year}-${founded_on.slice(5).replace('02-29', '02-28')}`)
    .find((day) => day >= dayAfter(today, -BEHIND_DAYS) && day <= dayAfter(today, AHEAD_DAYS));
  if (!anniversary_date) return null;

  const years = Number(anniversary_date.slice(0, 4)) - Number(founded_on.slice(0, 4));
  const isAdded = meetingEvents(world).some(
    (event) =>
      event.groupId === group.id && event.kind === 'group_anniversary' && event.years === years,
  );
  // Sorted by start at the end, since a moved date may change places with another.
  const [first] = directoryOf(world)
    .slots.filter(({ group_id, status }) => group_id === group.id && status === 'active')
    .flatMap((slot) =>
      datesBetween(slot, now, now + AHEAD_DAYS * DAY_MS).map((date) => ({ slot, date })),
    )
    .filter(
      ({ date }) =>
        date.startMs > now &&
        date.regularDay >= anniversary_date &&
        date.exception?.kind !== 'cancelled',
    )
    .sort((a, b) => a.date.startMs - b.date.startMs);
  // The day found may be the founding day itself, 0 years on, which is no anniversary.
  if (years < 1 || isAdded || !first) return null;
  return {
    years,
    anniversary_date,
    slot_id: first.slot.id,
    original_date: first.date.regularDay,
    starts_at: isoTime(first.date.startMs),
  };
}
