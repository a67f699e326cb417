import { phoneZone } from './phoneZone';

const MINUTE_MS = 60_000;
const DAY_MS = 86_400_000;

/** How early before its due instant a repeating notification already counts as due. */
export const BEFORE_DUE_TOLERANCE_MS = 5 * MINUTE_MS;

export interface Zone {
  /** Minutes east of UTC at an instant. */
  offsetMinutesAt(instant: number): number;
}

export const deviceZone: Zone = {
  offsetMinutesAt: (instant) => phoneZone().offsetMinutesAt(instant),
};

interface CalendarDay {
  year: number;
  /** From 0, January. */
  month: number;
  day: number;
  /** From Monday 1 to Sunday 7. */
  weekday: number;
}

interface WallParts extends CalendarDay {
  hour: number;
  minute: number;
}

interface Schedule {
  days: 'daily' | readonly number[];
  hour: number;
  minute: number;
}

type RepeatingRule = { hour: number; minute: number } & (
  | { kind: 'daily' }
  | { kind: 'weekly'; weekday: number }
);

interface NextOccurrence {
  utcMs: number;
  /** Calendar days from today. */
  dayOffset: number;
  weekday: number;
  hour: number;
  minute: number;
}

export function wallClock(instant: number, zone: Zone): WallParts {
  // The shifted instant's UTC fields are the zone's own.
  const shifted = new Date(instant + zone.offsetMinutesAt(instant) * MINUTE_MS);
  return {
    year: shifted.getUTCFullYear(),
    month: shifted.getUTCMonth(),
    day: shifted.getUTCDate(),
    hour: shifted.getUTCHours(),
    minute: shifted.getUTCMinutes(),
    weekday: shifted.getUTCDay() || 7,
  };
}

/**
 * A wall time that occurs twice gives its first instant; one that the clocks skip is moved forward
 * by what they skip.
 */
export function instantFromWall(
  year: number,
  month: number,
  day: number,
  hour: number,
  minute: number,
  zone: Zone,
): number {
  const asUtc = Date.UTC(year, month, day, hour, minute);
  const before = asUtc - zone.offsetMinutesAt(asUtc - DAY_MS) * MINUTE_MS;
  const after = asUtc - zone.offsetMinutesAt(asUtc + DAY_MS) * MINUTE_MS;
  const earlier = Math.min(before, after);
  const showsAskedTime = earlier + zone.offsetMinutesAt(earlier) * MINUTE_MS === asUtc;
  return showsAskedTime ? earlier : Math.max(before, after);
}

function weekdaysOf(days: Schedule['days']): readonly number[] {
  return days === 'daily' ? [1, 2, 3, 4, 5, 6, 7] : days;
}

/** The first occurrence after now, today or within the next eight days. */
export function nextOccurrence(schedule: Schedule, now: number, zone: Zone): NextOccurrence | null {
  const weekdays = weekdaysOf(schedule.days);
  const today = wallClock(now, zone);
  const { hour, minute } = schedule;
  for (let dayOffset = 0; dayOffset <= 8; dayOffset++) {
    const { year, month, day, weekday } = daysAfter(today, dayOffset);
    if (!weekdays.includes(weekday)) continue;
    const utcMs = instantFromWall(year, month, day, hour, minute, zone);
    if (utcMs > now) return { utcMs, dayOffset, weekday, hour, minute };
  }
  return null;
}

/** Whether a repeating notification fell due within the window before now, or is about to. */
export function nominalTodayInWindow(
  rule: RepeatingRule,
  now: number,
  windowMs: number,
  zone: Zone,
): boolean {
  const today = wallClock(now, zone);
  return [-1, 0, 1].some((dayOffset) => {
    const { year, month, day, weekday } = daysAfter(today, dayOffset);
    if (rule.kind === 'weekly' && rule.weekday !== weekday) return false;
    const sinceDue = now - instantFromWall(year, month, day, rule.hour, rule.minute, zone);
    return sinceDue >= -BEFORE_DUE_TOLERANCE_MS && sinceDue < windowMs;
  });
}

function daysAfter({ year, month, day }: CalendarDay, days: number): CalendarDay {
  const date = new Date(Date.UTC(year, month, day + days));
  return {
    year: date.getUTCFullYear(),
    month: date.getUTCMonth(),
    day: date.getUTCDate(),
    weekday: date.getUTCDay() || 7,
  };
}
