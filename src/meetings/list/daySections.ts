import { formatDay } from '@/frame/time/dayString';
import { instantFromWall } from '@/frame/time/wallClock';
import { dayOffset, namedZone, zonedParts } from '@/frame/time/zonedTime';
import { timeZoneOf } from '../entries/entries';
import type { MeetingEntry } from '../records';

export interface DaySection {
  key: string;
  /** Calendar days from today: 0 today, 1 tomorrow, below 0 for days gone by. */
  offset: number;
  /** From Sunday 0. */
  weekday: number;
  day: number;
  /** From 1, January. */
  month: number;
  data: MeetingEntry[];
}

/**
 * Each entry stands under the day that it has on its own clocks: today's meeting in London under
 * "today", even when it is tomorrow in Warsaw already.
 */
export function groupByDay(entries: readonly MeetingEntry[], nowMs: number): DaySection[] {
  const sections = new Map<string, DaySection>();
  /** The day that each zone has arrived at: it is worked out once, not for every meeting. */
  const days = new Map<string, ZoneDay>();
  for (const entry of entries) {
    const zone = timeZoneOf(entry);
    let day = days.get(zone);
    if (!day || entry.startMs < day.fromMs || entry.startMs >= day.toMs) {
      day = zoneDay(entry.startMs, nowMs, zone);
      days.set(zone, day);
    }
    const section = sections.get(day.key);
    if (section) section.data.push(entry);
    else sections.set(day.key, { ...day, data: [entry] });
  }
  // Two days can be equally far away, each from another country's today.
  return [...sections.values()].sort((a, b) => a.offset - b.offset || (a.key < b.key ? -1 : 1));
}

interface ZoneDay extends Omit<DaySection, 'data'> {
  /** An instant of the day, and the midnight that ends it. */
  fromMs: number;
  toMs: number;
}

function zoneDay(fromMs: number, nowMs: number, zone: string): ZoneDay {
  const { year, month, day, weekday } = zonedParts(fromMs, zone);
  const offset = dayOffset(fromMs, nowMs, zone);
  const hasOwnName = offset === 0 || offset === 1;
  const key = hasOwnName ? String(offset) : formatDay(year, month, day);
  const toMs = instantFromWall(year, month - 1, day + 1, 0, 0, namedZone(zone));
  return { key, offset, weekday, day, month, fromMs, toMs };
}
