import { zonedParts } from '@/frame/time/zonedTime';
import type { MeetingEntry, MeetingsIndex } from '../records';

export const timeZoneOf = ({ slot }: MeetingEntry) => slot.timezone;

/** Those that have not ended, the running and the cancelled included. */
export const upcomingEntries = ({ entries }: MeetingsIndex, nowMs: number) =>
  entries.filter(({ endMs }) => endMs > nowMs);

export const isScheduled = ({ occurrence }: MeetingEntry) => occurrence.status === 'scheduled';

export const isLiveNow = (entry: MeetingEntry, nowMs: number) =>
  isScheduled(entry) && entry.startMs <= nowMs && nowMs < entry.endMs;

export const weekdayOf = (entry: MeetingEntry) =>
  zonedParts(entry.startMs, timeZoneOf(entry)).weekday;

/** The weekdays on which these entries fall unless moved, from Monday on; Sunday is 0. */
export function regularWeekdays(entries: readonly MeetingEntry[]): number[] {
  const regular = entries.filter(({ occurrence }) => !occurrence.moved);
  const fromMonday = (weekday: number) => (weekday + 6) % 7;
  return [...new Set(regular.map(weekdayOf))].sort((a, b) => fromMonday(a) - fromMonday(b));
}
