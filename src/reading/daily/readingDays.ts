/*
 * Converts days, with months counted from one, into route paths and Polish labels, and derives
 * today's from the clock.
 */
import { type MmddDay, toMmdd } from '@/frame/time/mmdd';
import { deviceZone, wallClock } from '@/frame/time/wallClock';
import { pl } from '@/text/pl';

export function readingHref(slug: string, day: MmddDay): `/readings/${string}/${string}` {
  return `/readings/${slug}/${toMmdd(day)}`;
}

/** The phone's own calendar day, wherever the phone is. */
export function localDay(now: number): MmddDay {
  // wallClock counts months from zero: December arrives as 11 and leaves as 12.
  const { month, day } = wallClock(now, deviceZone);
  return { month: month + 1, day };
}

/** "25 grudnia" */
export function dayName({ month, day }: MmddDay): string {
  return pl.readings.dayLabel(day, pl.today.months[month - 1] ?? '');
}
