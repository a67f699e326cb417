import { pl } from '@/text/pl';
import { phoneZone } from './phoneZone';
import { deviceZone, wallClock, type Zone } from './wallClock';

const MINUTE_MS = 60_000;
const QUARTER_MS = 15 * MINUTE_MS;
const QUARTERS_OF_DAY = 96;
const DAY_MS = QUARTERS_OF_DAY * QUARTER_MS;

/** Here a month counts from 1 and a weekday from Sunday 0, as the texts' lists do. */
interface ZonedParts {
  year: number;
  month: number;
  day: number;
  hour: number;
  minute: number;
  weekday: number;
}

const knownZones = new Map<string, boolean>();

/** Whether the platform knows a zone by this name, such as Europe/Warsaw. */
export function isKnownTimeZone(zone: string): boolean {
  let isKnown = knownZones.get(zone);
  if (isKnown === undefined) {
    try {
      new Intl.DateTimeFormat('en-US', { timeZone: zone });
      isKnown = true;
    } catch {
      isKnown = false;
    }
    knownZones.set(zone, isKnown);
  }
  return isKnown;
}

export function deviceTimeZone(): string | null {
  try {
    const zone: unknown = phoneZone().name();
    return typeof zone === 'string' && zone !== '' && isKnownTimeZone(zone) ? zone : null;
  } catch {
    return null;
  }
}

const formatters = new Map<string, Intl.DateTimeFormat>();

/** Making one is slow on the phone. */
function formatterOf(zone: string): Intl.DateTimeFormat {
  let formatter = formatters.get(zone);
  if (!formatter) {
    formatter = new Intl.DateTimeFormat('en-US-u-ca-gregory-nu-latn', {
      timeZone: zone,
      hour12: false,
      year: 'numeric',
      month: 'numeric',
      day: 'numeric',
      hour: 'numeric',
      minute: 'numeric',
    });
    formatters.set(zone, formatter);
  }
  return formatter;
}

function readOffset(instant: number, zone: string): number {
  const fields = formatterOf(zone).formatToParts(instant);
  const field = (type: Intl.DateTimeFormatPartTypes) =>
    Number(fields.find((part) => part.type === type)?.value);
  // Some platforms show midnight as 24.
  const hour = field('hour') % 24;
  const wall = Date.UTC(field('year'), field('month') - 1, field('day'), hour, field('minute'));
  return Math.round((wall - instant) / MINUTE_MS);
}

/** By zone, and by the quarter of an hour since 1970: clocks change at full quarters only. */
const offsets = new Map<string, Map<number, number>>();

function offsetInQuarter(quarter: number, zone: string): number {
  let known = offsets.get(zone);
  if (!known) {
    known = new Map();
    offsets.set(zone, known);
  }
  let offset = known.get(quarter);
  if (offset === undefined) {
    offset = readOffset(quarter * QUARTER_MS, zone);
    known.set(quarter, offset);
  }
  return offset;
}

/**
 * Minutes east of UTC; an unknown zone gets the device's own. To ask the platform takes long on the
 * phone, and lists ask for thousands of times: it is asked at both ends of a day only, and in
 * between when the clocks change on that day.
 */
export function offsetMinutes(instant: number, zone: string): number {
  if (!isKnownTimeZone(zone)) return deviceZone.offsetMinutesAt(instant);
  const day = Math.floor(instant / DAY_MS);
  const atStart = offsetInQuarter(day * QUARTERS_OF_DAY, zone);
  const atEnd = offsetInQuarter((day + 1) * QUARTERS_OF_DAY, zone);
  return atStart === atEnd ? atStart : offsetInQuarter(Math.floor(instant / QUARTER_MS), zone);
}

export const namedZone = (name: string): Zone => ({
  offsetMinutesAt: (instant) => offsetMinutes(instant, name),
});

export function zonedParts(instant: number, zone: string): ZonedParts {
  const parts = wallClock(instant, namedZone(zone));
  return { ...parts, month: parts.month + 1, weekday: parts.weekday % 7 };
}

export function formatClock(instant: number, zone: string): string {
  const { hour, minute } = zonedParts(instant, zone);
  return clockText(hour, minute);
}

export function formatTimeRange(start: number, end: number, zone: string): string {
  return `${formatClock(start, zone)}-${formatClock(end, zone)}`;
}

/** The calendar day in the zone, as YYYY-MM-DD. */
export function dayKey(instant: number, zone: string): string {
  const { year, month, day } = zonedParts(instant, zone);
  return `${year}-${twoDigits(month)}-${twoDigits(day)}`;
}

/** How many calendar days the first instant lies after the second. */
export function dayOffset(a: number, b: number, zone: string): number {
  return calendarDay(a, zone) - calendarDay(b, zone);
}

function calendarDay(instant: number, zone: string): number {
  const { year, month, day } = zonedParts(instant, zone);
  return Date.UTC(year, month - 1, day) / DAY_MS;
}

interface YourTime {
  start: string;
  end: string;
  /** Where the start falls on another day for the member: which one, from Sunday 0. */
  weekday: number | null;
}

/** An event's times on the member's own clock; null when that shows the same. */
export function yourTime(
  start: number,
  end: number,
  eventZone: string,
  deviceZone: string | null,
): YourTime | null {
  if (deviceZone === null || !isKnownTimeZone(deviceZone) || !isKnownTimeZone(eventZone)) {
    return null;
  }
  if (offsetMinutes(start, eventZone) === offsetMinutes(start, deviceZone)) return null;
  const isSameDay = dayKey(start, eventZone) === dayKey(start, deviceZone);
  return {
    start: formatClock(start, deviceZone),
    end: formatClock(end, deviceZone),
    weekday: isSameDay ? null : zonedParts(start, deviceZone).weekday,
  };
}

export function formatDeviceDateTime(instant: number): { date: string; time: string } {
  const { year, month, day, hour, minute } = wallClock(instant, deviceZone);
  return {
    date: `${twoDigits(day)}.${twoDigits(month + 1)}.${String(year).padStart(4, '0')}`,
    time: clockText(hour, minute),
  };
}

/** Moves a clock text HH:MM, around midnight if need be. */
export function addMinutesToClock(clock: string, minutes: number): string {
  const [hour = 0, minute = 0] = clock.split(':').map(Number);
  const total = hour * 60 + minute + Math.round(minutes);
  const ofDay = ((total % 1440) + 1440) % 1440;
  return clockText(Math.floor(ofDay / 60), ofDay % 60);
}

export function zoneName(zone: string): string {
  const names: Record<string, string> = pl.zones.named;
  const name = Object.hasOwn(names, zone) ? names[zone] : undefined;
  const city = zone.slice(zone.lastIndexOf('/') + 1).replaceAll('_', ' ');
  return name ?? pl.zones.other(city || zone);
}

const twoDigits = (value: number) => String(value).padStart(2, '0');

const clockText = (hour: number, minute: number) => `${twoDigits(hour)}:${twoDigits(minute)}`;
