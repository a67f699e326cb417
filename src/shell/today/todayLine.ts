/*
 * Writes the date in the device's own time zone.
 */
import { deviceZone, wallClock } from '@/frame/time/wallClock';
import { pl } from '@/text/pl';

export function todayLine(now: number): string {
  const { weekday, day, month } = wallClock(now, deviceZone);
  // `% 7` turns a weekday of 7 into index 0 and leaves 0 to 6 alone; the month is used as it
  // comes.
  return pl.today.dateLine(
    pl.meetings.weekdays[weekday % 7] ?? '',
    day,
    pl.today.months[month] ?? '',
  );
}
