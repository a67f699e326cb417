import { formatDay, parseDay } from '../../src/frame/time/dayString';
import { daysInMonth } from '../../src/frame/time/mmdd';
import { instantFromWall } from '../../src/frame/time/wallClock';
import { dayKey, namedZone } from '../../src/frame/time/zonedTime';
import { DAY_MS } from '../rateLimits';
import { type Exception, type Recurrence, type Slot, WEEKDAYS } from './records';

/** No date is moved further away than this. */
const FURTHEST_MOVE_DAYS = 14;
const MINUTE_MS = 60_000;

/** How long a meeting lasts when nobody has said. */
export const USUAL_MINUTES = 90;

/** A date's id is its slot's, followed by its regular day in days since 1970. */
const DAYS_IN_ID = 100_000;

export const dateOfId = (id: number) => ({
  slotId: Math.floor(id / DAYS_IN_ID),
  regularDay: dayOf(id % DAYS_IN_ID),
});

/** One date of a slot, as it will be. */
export interface MeetingDate {
  /** Stays the same when the date is moved. */
  id: number;
  /** The day on which it would regularly be. */
  regularDay: string;
  startMs: number;
  endMs: number;
  exception: Exception | null;
}

/** The slot's dates that end after the first instant and begin before the second. */
export function datesBetween(slot: Slot, fromMs: number, toMs: number): MeetingDate[] {
  const first = dayNumber(dayKey(fromMs, slot.timezone)) - FURTHEST_MOVE_DAYS;
  const last = dayNumber(dayKey(toMs, slot.timezone)) + FURTHEST_MOVE_DAYS;
  const dates: MeetingDate[] = [];
  for (let day = first; day <= last; day++) {
    const regularDay = dayOf(day);
    if (slot.ends_on && regularDay > slot.ends_on) break;
    if (!recursOn(slot.recurrence, day)) continue;
    const exception = slot.exceptions.find(({ date }) => date === regularDay) ?? null;
    const startMs = instantOf(
      exception?.new_date ?? regularDay,
      exception?.new_time ?? slot.start_time,
      slot.timezone,
    );
    const endMs = startMs + (slot.duration_minutes ?? USUAL_MINUTES) * MINUTE_MS;
    if (endMs > fromMs && startMs < toMs) {
      dates.push({ id: slot.id * DAYS_IN_ID + day, regularDay, startMs, endMs, exception });
    }
  }
  return dates;
}

function recursOn(recurrence: Recurrence, day: number): boolean {
  if (recurrence.pattern === 'daily') return true;
  const date = new Date(day * DAY_MS);
  if (WEEKDAYS[date.getUTCDay()] !== recurrence.weekday) return false;
  if (recurrence.pattern === 'weekly') return true;
  if (recurrence.pattern === 'biweekly') return (day - dayNumber(recurrence.first_date)) % 14 === 0;
  const dayOfMonth = date.getUTCDate();
  const isLast = dayOfMonth + 7 > daysInMonth(date.getUTCFullYear(), date.getUTCMonth() + 1);
  return recurrence.nth === -1 ? isLast : Math.ceil(dayOfMonth / 7) === recurrence.nth;
}

/** Days since 1970. */
const dayNumber = (day: string) => Date.parse(day) / DAY_MS;

function dayOf(number: number): string {
  const date = new Date(number * DAY_MS);
  return formatDay(date.getUTCFullYear(), date.getUTCMonth() + 1, date.getUTCDate());
}

export const dayAfter = (day: string, days = 1) => dayOf(dayNumber(day) + days);

/** The instant at which the clocks of the zone show this day and time. */
export function instantOf(day: string, clock: string, timezone: string): number {
  const parts = parseDay(day);
  if (!parts) throw new Error(`${day} is no day`);
  const [hour = 0, minute = 0] = clock.split(':').map(Number);
  return instantFromWall(parts.year, parts.month - 1, parts.day, hour, minute, namedZone(timezone));
}
