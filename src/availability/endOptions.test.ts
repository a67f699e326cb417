/*
 * Pins down which ends are offered at fixed moments in Warsaw, on a winter day and on the night
 * when the clocks go back, and which end counts as the next one.
 */
import { expect, test } from 'vitest';
import { extendHourOptions, hourOptions, minuteOptions, nextExpiryIn } from './endOptions';

const at = (time: string) => Date.parse(`2026-12-10T${time}+01:00`);
const MINUTE_MS = 60_000;
/**
 * Adds the winter offset of one hour by hand, so it only fits instants at UTC+1.
 */
const warsawHours = (options: number[]) =>
  options.map((option) => new Date(option + 60 * MINUTE_MS).getUTCHours());
const hours = (from: number, to: number) =>
  Array.from({ length: to - from + 1 }, (_, place) => from + place);

// Both limits are still allowed: 20:00 is exactly 12 hours after 08:00, and 23:00 exactly 15
// minutes after 22:45. One second later 23:00 drops out.
test.each([
  ['08:00:00', hours(9, 20)],
  ['08:30:20', hours(9, 20)],
  ['22:45:00', [23]],
  ['22:45:01', []],
  ['23:20:00', []],
])('at %s in Warsaw the hours are %j', (time, expected) => {
  expect(warsawHours(hourOptions(at(time)))).toEqual(expected);
});

test('an hour that comes twice is offered once', () => {
  // The clocks go back from 03:00 to 02:00.
  const options = hourOptions(Date.parse('2026-10-25T01:10:00+02:00'));
  // 02:00 comes at +02:00 and again at +01:00; the second is left out, so the next option lies two
  // real hours later.
  expect(options[0]).toBe(Date.parse('2026-10-25T02:00:00+02:00'));
  expect(options[1]).toBe(Date.parse('2026-10-25T03:00:00+01:00'));
});

test('an extension only offers what is longer', () => {
  const now = at('18:00:00');
  expect(minuteOptions(now, now + 40 * MINUTE_MS)).toEqual([60]);
  expect(minuteOptions(now, now + 15 * MINUTE_MS)).toEqual([30, 60]);
  expect(warsawHours(extendHourOptions(now, at('21:00:00')))).toEqual([22, 23]);
});

test('the next end is the nearest one ahead', () => {
  expect(nextExpiryIn([90, 130, 110], 100)).toBe(10);
  expect(nextExpiryIn([100, 90], 100)).toBeNull();
});
