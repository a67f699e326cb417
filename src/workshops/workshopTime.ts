/*
 * Turns the local days and hours of a workshop into instants, and from these decides whether it is
 * upcoming, ongoing or archived. The window is the base: the phase compares it with the given
 * time, and the sections sort by it and then filter by phase. Nothing here reads the clock, so
 * callers pass the time in.
 */
import { formatDay, parseDay } from '@/frame/time/dayString';
import { instantFromWall } from '@/frame/time/wallClock';
import { offsetMinutes } from '@/frame/time/zonedTime';
import type { Workshop } from './publicSet/workshop';

type Times = Pick<Workshop, 'starts_on' | 'ends_on' | 'start_time' | 'end_time' | 'timezone'>;

type WorkshopPhase = 'upcoming' | 'ongoing' | 'archived';

/**
 * Counts in UTC, where no day is lost or doubled by a clock change; setUTCDate carries over, so
 * 2025-02-28 plus 1 gives 2025-03-01.
 */
export function addDays(day: string, days: number): string {
  const date = new Date(utcMidnight(day));
  date.setUTCDate(date.getUTCDate() + days);
  return formatDay(date.getUTCFullYear(), date.getUTCMonth() + 1, date.getUTCDate());
}

export const utcMidnight = (day: string) => Date.parse(`${day}T00:00:00Z`);

/** When the clocks of the zone show this time on this day. */
function localToMs(day: string, time: string, zone: string): number {
  const { year, month, day: ofMonth } = parseDay(day) ?? { year: 0, month: 1, day: 1 };
  const [hour = 0, minute = 0] = time.split(':').map(Number);
  // The offset is handed over as a function because it depends on the instant being sought.
  const offsetMinutesAt = (instant: number) => offsetMinutes(instant, zone);
  return instantFromWall(year, month - 1, ofMonth, hour, minute, { offsetMinutesAt });
}

/** From the start on the first day to the end on the last one. */
export function workshopWindow({ starts_on, ends_on, start_time, end_time, timezone }: Times) {
  // The end is exclusive: whole days up to 2025-06-16 end at 00:00 on the 17th, local time.
  return {
    startMs: localToMs(starts_on, start_time ?? '00:00', timezone),
    endMs:
      end_time === null
        ? localToMs(addDays(ends_on, 1), '00:00', timezone)
        : localToMs(ends_on, end_time, timezone),
  };
}

export function workshopPhase(workshop: Times, now: number): WorkshopPhase {
  const { startMs, endMs } = workshopWindow(workshop);
  // At exactly startMs a workshop is ongoing, at exactly endMs archived.
  if (now < startMs) return 'upcoming';
  return now < endMs ? 'ongoing' : 'archived';
}

/** The next ones first, and of those that are over the last one first. */
export function sectionize<Item extends Times & { id: number }>(
  workshops: readonly Item[],
  now: number,
): Record<WorkshopPhase, Item[]> {
  const timed = workshops.map((item) => ({ item, ...workshopWindow(item) }));
  // Sorting works on copies, and ids settle ties so that the order doesn't depend on the input.
  const nextFirst = [...timed].sort((a, b) => a.startMs - b.startMs || a.item.id - b.item.id);
  const lastFirst = [...timed].sort((a, b) => b.endMs - a.endMs || b.item.id - a.item.id);
  const inPhase = (phase: WorkshopPhase, among: typeof timed) =>
    among.map(({ item }) => item).filter((item) => workshopPhase(item, now) === phase);
  return {
    ongoing: inPhase('ongoing', nextFirst),
    upcoming: inPhase('upcoming', nextFirst),
    archived: inPhase('archived', lastFirst),
  };
}
