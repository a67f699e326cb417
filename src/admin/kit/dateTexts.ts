import { parseDay } from '@/frame/time/dayString';
import { dayKey, formatClock, zonedParts } from '@/frame/time/zonedTime';
import { pl } from '@/text/pl';

const WARSAW = 'Europe/Warsaw';

/** A day as forms show it: "2024-03-05" reads "05.03.2024". */
export function displayDate(day: string | null): string {
  return day ? day.split('-').reverse().join('.') : '';
}

export type TypedDate = { kind: 'empty' } | { kind: 'invalid' } | { kind: 'date'; day: string };

/** Reads a day as people type it, such as "5.3.2024". */
export function parseDisplayDate(text: string): TypedDate {
  const typed = text.trim();
  if (typed === '') return { kind: 'empty' };
  const [, day, month, year] = /^(\d{1,2})\.(\d{1,2})\.(\d{4})$/.exec(typed) ?? [];
  if (!day || !month || !year) return { kind: 'invalid' };
  const written = `${year}-${month.padStart(2, '0')}-${day.padStart(2, '0')}`;
  return parseDay(written) ? { kind: 'date', day: written } : { kind: 'invalid' };
}

/** Reads a time as people type it, such as "7:05"; null when it is none. */
export function parseClock(text: string): string | null {
  const [, hour, minute] = /^(\d{1,2}):(\d{2})$/.exec(text.trim()) ?? [];
  if (!hour || !minute || Number(hour) > 23 || Number(minute) > 59) return null;
  return `${hour.padStart(2, '0')}:${minute}`;
}

/** Such as "31.03.2024 00:30", by the clock of the zone. */
export function displayDateTime(instant: string, zone = WARSAW): string {
  const at = Date.parse(instant);
  return `${displayDate(dayKey(at, zone))} ${formatClock(at, zone)}`;
}

/** Such as "niedziela 31.03.2024, 18:30". */
export function occurrenceLabel(instant: string, zone: string): string {
  const at = Date.parse(instant);
  const weekday = pl.meetings.weekdays[zonedParts(at, zone).weekday];
  return `${weekday} ${displayDate(dayKey(at, zone))}, ${formatClock(at, zone)}`;
}
