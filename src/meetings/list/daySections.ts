import { dayKey, dayOffset, zonedParts } from '@/frame/time/zonedTime';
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
  for (const entry of entries) {
    const zone = timeZoneOf(entry);
    const { month, day, weekday } = zonedParts(entry.startMs, zone);
    const offset = dayOffset(entry.startMs, nowMs, zone);
    const hasOwnName = offset === 0 || offset === 1;
    const key = hasOwnName ? String(offset) : dayKey(entry.startMs, zone);
    const section = sections.get(key);
    if (section) section.data.push(entry);
    else sections.set(key, { key, offset, weekday, day, month, data: [entry] });
  }
  // Two days can be equally far away, each from another country's today.
  return [...sections.values()].sort((a, b) => a.offset - b.offset || (a.key < b.key ? -1 : 1));
}
