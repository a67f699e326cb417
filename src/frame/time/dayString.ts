/*
 * Reads, writes and compares calendar days as text. Day strings are checked by parseDay and then
 * computed with in UTC, so the phone's zone and clock changes play no part. Only localDay asks a
 * zone, to learn which day an instant falls on.
 */
import { pl } from '@/text/pl';
import { daysInMonth } from './mmdd';
import { deviceZone, wallClock, type Zone } from './wallClock';

const DAY_MS = 86_400_000;

interface DayParts {
  year: number;
  /** From 1, January. */
  month: number;
  day: number;
}

/** Reads a calendar day written YYYY-MM-DD. */
export function parseDay(value: unknown): DayParts | null {
  if (typeof value !== 'string' || !/^\d{4}-\d{2}-\d{2}$/.test(value)) return null;
  const year = Number(value.slice(0, 4));
  const month = Number(value.slice(5, 7));
  const day = Number(value.slice(8));
  // A month such as 13 has 0 days here, so no day passes.
  return day >= 1 && day <= daysInMonth(year, month) ? { year, month, day } : null;
}

export function formatDay(year: number, month: number, day: number): string {
  const digits = (value: number, length: number) => String(value).padStart(length, '0');
  return `${digits(year, 4)}-${digits(month, 2)}-${digits(day, 2)}`;
}

export function localDay(instant: number, zone: Zone = deviceZone): string {
  const { year, month, day } = wallClock(instant, zone);
  return formatDay(year, month + 1, day);
}

/** Above 0 when the second day is the later one. */
export function daysBetween(a: string, b: string): number | null {
  if (!parseDay(a) || !parseDay(b)) return null;
  // Date-only text parses as UTC midnight, so the quotient is whole.
  return (Date.parse(b) - Date.parse(a)) / DAY_MS;
}

/** Such as "wtorek, 5 marca 2024". */
export function formatDayPl(text: string): string {
  const parts = parseDay(text);
  if (!parts) return text;
  // Read in UTC to match the parse; Sunday is 0.
  const weekday = pl.meetings.weekdays[new Date(text).getUTCDay()];
  return `${weekday}, ${parts.day} ${pl.today.months[parts.month - 1]} ${parts.year}`;
}
