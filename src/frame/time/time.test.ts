/*
 * Pins down the date helpers around the cases where simple arithmetic goes astray: clock changes,
 * midnight, leap years and unknown zones. Expected values are fixed instants or texts, and the
 * current time is passed in, so results don't depend on when the tests run. The wall clock tests
 * take Warsaw's offsets from offsetMinutes, and so exercise both modules together. Tests that need
 * the device's zone set TZ themselves.
 */
import { afterEach, describe, expect, test, vi } from 'vitest';
import { daysBetween, formatDayPl, localDay, parseDay } from './dayString';
import { daysInMonth, daysOfYear, parseMmdd, resolveReading, stepDay, toMmdd } from './mmdd';
import { instantFromWall, nextOccurrence, nominalTodayInWindow, wallClock } from './wallClock';
import {
  addMinutesToClock,
  dayKey,
  dayOffset,
  deviceTimeZone,
  formatTimeRange,
  offsetMinutes,
  yourTime,
  zonedParts,
  zoneName,
} from './zonedTime';

const WARSAW = 'Europe/Warsaw';
const warsaw = { offsetMinutesAt: (instant: number) => offsetMinutes(instant, WARSAW) };
const at = (iso: string) => Date.parse(iso);
/**
 * A missing instant becomes NaN, on which toISOString throws, so the test fails instead of
 * comparing nonsense.
 */
const iso = (instant: number | undefined) => new Date(instant ?? Number.NaN).toISOString();

// A TZ set by one test would otherwise remain the device's zone in the next.
afterEach(() => {
  vi.unstubAllEnvs();
});

describe('wall clock', () => {
  // Months count from 0, so 9 is October. On 25 October 02:30 occurs at +120 and +60 minutes; the
  // earlier candidate, 00:30Z, shows 02:30 and wins. On 29 March the earlier candidate, 00:30Z,
  // shows 01:30 instead, so the later one, 01:30Z, is taken and reads 03:30.
  test.each([
    ['clocks go back: the first of two', 2026, 9, 25, 2, 30, '2026-10-25T00:30:00.000Z'],
    ['clocks go forward: moved by the gap', 2026, 2, 29, 2, 30, '2026-03-29T01:30:00.000Z'],
    ['just before the gap', 2026, 2, 29, 1, 59, '2026-03-29T00:59:00.000Z'],
    ['just after the repeated hour', 2026, 9, 25, 3, 0, '2026-10-25T02:00:00.000Z'],
    ['an ordinary day', 2026, 6, 1, 8, 0, '2026-07-01T06:00:00.000Z'],
  ])('an instant from a wall time, %s', (_, year, month, day, hour, minute, expected) => {
    expect(iso(instantFromWall(year, month, day, hour, minute, warsaw))).toBe(expected);
  });

  test('a schedule’s next occurrence is after now, also across a change of the clocks', () => {
    const daily = { days: 'daily', hour: 8, minute: 0 } as const;
    // Saturday 08:00, the day before the clocks go back.
    const saturday = at('2026-10-24T06:00:00Z');
    // An occurrence at exactly now doesn't count, so Sunday's is next. It lies 25 hours on,
    // because 08:00 is then 07:00Z instead of 06:00Z.
    expect(nextOccurrence(daily, saturday, warsaw)).toEqual({
      utcMs: at('2026-10-25T07:00:00Z'),
      dayOffset: 1,
      weekday: 7,
      hour: 8,
      minute: 0,
    });
    const saturdays = { ...daily, days: [6] };
    // One millisecond before 08:00, today's occurrence is still ahead.
    expect(nextOccurrence(saturdays, saturday - 1, warsaw)?.dayOffset).toBe(0);
    // With today's just used up, the search has to reach the same weekday a week later.
    expect(nextOccurrence(saturdays, saturday, warsaw)?.dayOffset).toBe(7);
    expect(nextOccurrence({ ...daily, days: [] }, saturday, warsaw)).toBeNull();
  });

  test('a repeating notification counts as due around its time, also past midnight', () => {
    const daily = { kind: 'daily', hour: 23, minute: 50 } as const;
    // 1 July 2026 is a Wednesday.
    const wednesdays = { ...daily, kind: 'weekly', weekday: 3 } as const;
    // The window is three hours; the five minutes allowed before the due time come from the code
    // under test.
    const due = (rule: typeof daily | typeof wednesdays, time: string) =>
      nominalTodayInWindow(rule, at(time), 3 * 3_600_000, warsaw);
    // Both edges: 23:45 is exactly five minutes early and counts, 02:50 is exactly three hours
    // late and doesn't. The times on the 2nd match the occurrence of the day before.
    const times = ['01T23:40', '01T23:45', '02T00:30', '02T02:49', '02T02:50'].map(
      (time) => `2026-07-${time}:00+02:00`,
    );
    expect(times.map((time) => due(daily, time))).toEqual([false, true, true, true, false]);
    expect(times.map((time) => due(wednesdays, time))).toEqual([false, true, true, true, false]);
    // On Friday Wednesday's occurrence is over a day old, and Thursday's has the wrong weekday.
    expect(due(wednesdays, '2026-07-03T00:30:00+02:00')).toBe(false);
  });

  test('weekdays run from Monday 1 to Sunday 7', () => {
    const weekday = (day: number) => wallClock(at(`2026-07-0${day}T12:00:00Z`), warsaw).weekday;
    expect([5, 6].map(weekday)).toEqual([7, 1]);
  });
});

describe('zoned time', () => {
  test('midnight is hour 0, and an unknown zone shows the device’s time', () => {
    vi.stubEnv('TZ', 'America/New_York');
    // In Warsaw, at +120 minutes, this is 00:00 on Monday 6 July; in New York, at -240, it is
    // 18:00 on Sunday 5 July.
    const midnight = at('2026-07-05T22:00:00Z');
    expect(zonedParts(midnight, WARSAW)).toEqual({
      year: 2026,
      month: 7,
      day: 6,
      hour: 0,
      minute: 0,
      weekday: 1,
    });
    expect(formatTimeRange(midnight, midnight + 5_400_000, WARSAW)).toBe('00:00-01:30');
    expect(dayKey(midnight, WARSAW)).toBe('2026-07-06');
    // Falls back to New York, where Sunday is 0 in zonedParts, not 7 as in wallClock.
    expect(zonedParts(midnight, 'Mars/Olympus')).toMatchObject({ day: 5, hour: 18, weekday: 0 });
    expect(offsetMinutes(midnight, 'Mars/Olympus')).toBe(-240);
    expect(deviceTimeZone()).toBe('America/New_York');
  });

  test('days are counted by date, not by hours', () => {
    const late = at('2026-03-28T23:00:00+01:00');
    // Two hours after 23:00 is already the next date.
    expect(dayOffset(late + 2 * 3_600_000, late, WARSAW)).toBe(1);
    // Only 24.5 hours pass, as the clocks go forward in between, yet the dates are two apart.
    expect(dayOffset(late, at('2026-03-30T00:30:00+02:00'), WARSAW)).toBe(-2);
  });

  test('the member’s own time is told only where it differs', () => {
    // This is 22:30Z on Sunday. London shows 23:30 that day, so the weekday is given as 0; Tokyo
    // shows 07:30 on Monday, the event's own date, so it is null.
    const start = at('2026-07-06T00:30:00+02:00');
    const times = (zone: string | null) => yourTime(start, start + 3_600_000, WARSAW, zone);
    expect(times('Europe/Berlin')).toBeNull();
    expect(times('Mars/Olympus')).toBeNull();
    expect(times(null)).toBeNull();
    expect(times('Europe/London')).toEqual({ start: '23:30', end: '00:30', weekday: 0 });
    expect(times('Asia/Tokyo')).toEqual({ start: '07:30', end: '08:30', weekday: null });
  });

  test('clock texts wrap at midnight', () => {
    // 23:30 plus 60 is minute 1470, which wraps to 30; 00:10 minus 20 is -10, which wraps to 1430.
    // Seconds in the text are dropped.
    const sums = [
      ['23:30', 60, '00:30'],
      ['00:10', -20, '23:50'],
      ['19:00:00', 90, '20:30'],
    ] as const;
    for (const [clock, minutes, sum] of sums) expect(addMinutesToClock(clock, minutes)).toBe(sum);
  });

  test('zones have Polish names, or that of their city', () => {
    // Every plain object inherits "constructor", so this name shows that only the list's own
    // entries count.
    const names = [WARSAW, 'America/New_York', 'UTC', 'constructor'].map(zoneName);
    expect(names).toEqual(['czas polski', 'czas: New York', 'czas: UTC', 'czas: constructor']);
  });
});

describe('days', () => {
  test('day strings name real dates in one form only', () => {
    expect(parseDay('2024-02-29')).toEqual({ year: 2024, month: 2, day: 29 });
    // The second and last fail on their form, the others on the number of days in the month.
    const wrong = [
      '2023-02-29',
      '2024-2-29',
      '2024-02-30',
      '2024-13-01',
      '2024-01-00',
      ' 2024-01-01',
    ];
    expect(wrong.map(parseDay)).toEqual(wrong.map(() => null));
  });

  test('days between, the local day and the long form', () => {
    vi.stubEnv('TZ', WARSAW);
    expect(daysBetween('2024-02-28', '2024-03-01')).toBe(2);
    // Warsaw's clocks change on 31 March, so local midnights would be 47 hours apart; counting in
    // UTC keeps the result whole.
    expect(daysBetween('2024-04-01', '2024-03-30')).toBe(-2);
    expect(daysBetween('2024-04-01', 'jutro')).toBeNull();
    expect(localDay(at('2024-12-31T23:30:00Z'))).toBe('2025-01-01');
    expect(formatDayPl('2024-03-05')).toBe('wtorek, 5 marca 2024');
    expect(formatDayPl('jutro')).toBe('jutro');
  });

  test('29 February is a day of every year, but has a place in leap years only', () => {
    expect(parseMmdd('0229')).toEqual({ month: 2, day: 29 });
    expect(['0230', '1301', '0000', '229', '0 29'].map(parseMmdd)).toEqual(Array(5).fill(null));
    // Full centuries are leap years only when 400 divides them.
    expect([1900, 2000, 2023, 2024].map((year) => daysInMonth(year, 2))).toEqual([28, 29, 28, 29]);
    expect([1900, 2023, 2024].map((year) => daysOfYear(year).length)).toEqual([365, 365, 366]);

    const step = (year: number, from: string, by: 1 | -1) =>
      toMmdd(stepDay(year, parseMmdd(from) ?? { month: 0, day: 0 }, by));
    // 2023 has no such day to step from, so the direction alone decides.
    expect([step(2023, '0229', 1), step(2023, '0229', -1)]).toEqual(['0301', '0228']);
    expect([step(2023, '0228', 1), step(2024, '0228', 1)]).toEqual(['0301', '0229']);
    // From the last index, 365, one step on gives 366, which wraps to 0.
    expect([step(2024, '1231', 1), step(2024, '0101', -1)]).toEqual(['0101', '1231']);
  });

  test('29 February borrows the reading of the 28th, no other day does', () => {
    // Each reading is its own MMDD text, so the result tells which day it came from.
    const readingOn =
      (...days: string[]) =>
      (day: { month: number; day: number }) =>
        days.find((known) => known === toMmdd(day));
    const feb29 = { month: 2, day: 29 };
    expect(resolveReading(readingOn('0228', '0229'), feb29)).toEqual({
      reading: '0229',
      fromFeb28: false,
    });
    expect(resolveReading(readingOn('0228'), feb29)).toEqual({ reading: '0228', fromFeb28: true });
    expect(resolveReading(readingOn('0228'), { month: 3, day: 1 })).toBeNull();
  });
});
