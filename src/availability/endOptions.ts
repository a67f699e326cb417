import { dayKey, formatDeviceDateTime, zonedParts } from '@/frame/time/zonedTime';
import { MINUTES, type Minutes } from './records';

/*
 * The ends that a member may choose. "Now" is always the server's: it refuses all others.
 */

/** Where the server counts full hours and days. */
export const PRESENCE_ZONE = 'Europe/Warsaw';

const MINUTE_MS = 60_000;
const HOUR_MS = 60 * MINUTE_MS;
const UNTIL_MIN_LEAD_MS = 15 * MINUTE_MS;
const UNTIL_MAX_MS = 12 * HOUR_MS;

export const clockText = (instant: number) => formatDeviceDateTime(instant).time;

/** The full hours left of today. */
export function hourOptions(now: number): number[] {
  const today = dayKey(now, PRESENCE_ZONE);
  const hourStart = Math.floor(now / MINUTE_MS) * MINUTE_MS - minuteOf(now) * MINUTE_MS;
  const options: number[] = [];
  const offered = new Set<number>();
  for (let hour = hourStart + HOUR_MS; dayKey(hour, PRESENCE_ZONE) === today; hour += HOUR_MS) {
    if (hour - now > UNTIL_MAX_MS) break;
    // When the clocks go back, an hour comes twice and reads the same.
    const reading = zonedParts(hour, PRESENCE_ZONE).hour;
    if (hour - now < UNTIL_MIN_LEAD_MS || minuteOf(hour) !== 0 || offered.has(reading)) continue;
    offered.add(reading);
    options.push(hour);
  }
  return options;
}

const minuteOf = (instant: number) => zonedParts(instant, PRESENCE_ZONE).minute;

export const untilAllowed = (until: number, now: number) => hourOptions(now).includes(until);

/** `currentEnd` is that of an availability to be extended, or null. */
export const extendHourOptions = (now: number, currentEnd: number | null): number[] =>
  hourOptions(now).filter((hour) => currentEnd === null || hour > currentEnd);

export const minuteOptions = (now: number, currentEnd: number | null): Minutes[] =>
  MINUTES.filter((minutes) => currentEnd === null || now + minutes * MINUTE_MS > currentEnd);

/** How long until the next of these ends; null when all have passed. */
export function nextExpiryIn(ends: readonly number[], now: number): number | null {
  const ahead = ends.filter((end) => end > now);
  return ahead.length > 0 ? Math.min(...ahead) - now : null;
}
