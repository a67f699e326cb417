/*
 * Builds a date line from local fields; weekdays count from Sunday 0.
 */
import { pl } from '@/text/pl';

export function todayLine(date: Date): string {
  const weekday = pl.meetings.weekdays[date.getDay()] ?? '';
  const month = pl.today.months[date.getMonth()] ?? '';
  return pl.today.dateLine(weekday, date.getDate(), month);
}
