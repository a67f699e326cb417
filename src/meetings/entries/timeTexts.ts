import { dayOffset, formatTimeRange, yourTime, zonedParts } from '@/frame/time/zonedTime';
import { pl } from '@/text/pl';
import type { MeetingEntry } from '../records';
import { timeZoneOf } from './entries';

/** Clock times and days of a meeting are those of its own zone, wherever the phone is. */
export const timeRangeOf = (entry: MeetingEntry) =>
  formatTimeRange(entry.startMs, entry.endMs, timeZoneOf(entry));

interface DayOfWeek {
  /** From Sunday 0. */
  weekday: number;
  day: number;
  /** From 1, January. */
  month: number;
}

export const dateText = ({ weekday, day, month }: DayOfWeek) =>
  pl.meetings.dayHeader(pl.meetings.weekdays[weekday] ?? '', day, month);

export function dayLabel(offset: number, date: DayOfWeek): string {
  if (offset === 0) return pl.meetings.today;
  if (offset === 1) return pl.meetings.tomorrow;
  return dateText(date);
}

export const dateOf = (entry: MeetingEntry) => zonedParts(entry.startMs, timeZoneOf(entry));

export const dayOf = (entry: MeetingEntry, nowMs: number) =>
  dayLabel(dayOffset(entry.startMs, nowMs, timeZoneOf(entry)), dateOf(entry));

/** When the meeting is on the phone's own clock; "" where that shows the same. */
export function youText(entry: MeetingEntry, deviceZone: string | null, spoken = false): string {
  const yours = yourTime(entry.startMs, entry.endMs, timeZoneOf(entry), deviceZone);
  if (!yours) return '';
  const { start, end, weekday } = yours;
  const { atYou, atYouDay, atYouSpoken, atYouDaySpoken, weekdays, weekdaysShort } = pl.meetings;
  if (spoken) {
    return weekday === null
      ? atYouSpoken(start, end)
      : atYouDaySpoken(weekdays[weekday] ?? '', start, end);
  }
  const range = `${start}-${end}`;
  return weekday === null ? atYou(range) : atYouDay(weekdaysShort[weekday] ?? '', range);
}
