import { pl } from '@/text/pl';

const MINUTE_MS = 60_000;
const DAY_MS = 86_400_000;

/** Here a month counts from 1 and a weekday from Sunday 0, as the texts' lists do. */
export interface ZonedParts {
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
    const zone: unknown = new Intl.DateTimeFormat().resolvedOptions().timeZone;
    return typeof zone === 'string' && zone !== '' && isKnownTimeZone(zone) ? zone : null;
  } catch {
    return null;
  }
}

const formatters = new Map<string, Intl.DateTimeFormat>();

/** Making one is slow on the phone. An unknown zone gets the device's own time. */
function formatterOf(zone: string): Intl.DateTimeFormat {
  let formatter = formatters.get(zone);
  if (!formatter) {
    formatter = new Intl.DateTimeFormat('en-US-u-ca-gregory-nu-latn', {
      timeZone: isKnownTimeZone(zone) ? zone : undefined,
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

export function zonedParts(instant: number, zone: string): ZonedParts {
  const fields = formatterOf(zone).formatToParts(instant);
  const field = (type: Intl.DateTimeFormatPartTypes, missing: number) => {
    const value = fields.find((part) => part.type === type)?.value;
    return value === undefined ? missing : Number(value);
  };
  const year = field('year', 1970);
  const month = field('month', 1);
  const day = field('day', 1);
  return {
    year,
    month,
    day,
    // Some platforms show midnight as 24.
    hour: field('hour', 0) % 24,
    minute: field('minute', 0),
    weekday: new Date(Date.UTC(year, month - 1, day)).getUTCDay(),
  };
}

/** Minutes east of UTC. */
export function offsetMinutes(instant: number, zone: string): number {
  const { year, month, day, hour, minute } = zonedParts(instant, zone);
  const wholeMinute = Math.floor(instant / MINUTE_MS) * MINUTE_MS;
  return Math.round((Date.UTC(year, month - 1, day, hour, minute) - wholeMinute) / MINUTE_MS);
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

export interface YourTime {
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
  const local = new Date(instant);
  const day = twoDigits(local.getDate());
  const month = twoDigits(local.getMonth() + 1);
  const year = String(local.getFullYear()).padStart(4, '0');
  return {
    date: `${day}.${month}.${year}`,
    time: clockText(local.getHours(), local.getMinutes()),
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
