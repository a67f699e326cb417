/*
 * Tests the counter's service on a store in memory, with the clock fixed at one noon, along with
 * the reading of typed days and the choice of the next anniversary.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { dayCounterKey } from '@/frame/storage/privateKeys';
import { memoryStore } from '@/frame/testing/memoryStore';
import { DEFAULT_COUNTER } from '@/reminders/records/dayCounter';
import { DayCounterService } from './DayCounterService';
import { nextAnniversary } from './nextAnniversary';
import { readDay } from './typedDay';

// Vitest lifts this above the imports, so the modules under test get an empty object in place of
// the device's database.
vi.mock('@/device/database', () => ({}));

let store: ReturnType<typeof memoryStore>;
let counter: DayCounterService;
/**
 * Months count from 0, so this is 26 December 2026, 12:00 in the local zone.
 */
const NOON = new Date(2026, 11, 26, 12).getTime();

beforeEach(() => {
  store = memoryStore();
  counter = new DayCounterService(store, () => NOON);
});

// The start may be today, 26 December, but not the 27th. The refused save must leave the first one
// in place, with its label trimmed.
test('a saved counter is read as it was saved, and a refused one changes nothing', async () => {
  expect(await counter.load()).toEqual(DEFAULT_COUNTER);
  const typed = { ...DEFAULT_COUNTER, enabled: true, startDate: '2026-12-26', label: ' Nowy ' };
  const state = { ...typed, label: 'Nowy' };
  expect(await counter.save(typed)).toEqual({ ok: true, state });
  const tomorrow = { ...typed, startDate: '2026-12-27' };
  expect(await counter.save(tomorrow)).toEqual({ ok: false, reason: 'date-future' });
  expect(await counter.load()).toEqual(state);
});

test('a clear that was cut short keeps the counter from being written', async () => {
  // Put straight into the store: the mark of a clear that began and never finished.
  store.rows['profile:none:reminders:clearing'] = '1';
  const typed = { ...DEFAULT_COUNTER, startDate: '2026-12-01' };
  expect(await counter.save(typed)).toEqual({ ok: false, reason: 'clearing' });
  expect(store.rows[dayCounterKey()]).toBeUndefined();
});

test.each([
  ['5', ' 3', '2024', '2024-03-05'],
  ['5', '3', '24', ''],
  ['5', '', '2024', ''],
  ['5', 'a', '2024', ''],
])('typed %s, %s, %s is the day "%s"', (day, month, year, date) => {
  // " 3" is trimmed and padded to 03, while "24" fails for want of four digits.
  expect(readDay({ day, month, year })).toBe(date);
});

test.each([
  ['2024-02-29', 9, '2027-02-28'],
  ['2020-12-26', 13, '2026-12-26'],
  ['2020-12-26', 12, '2027-12-26'],
  ['2020-12-26', 24, null],
  ['', 9, null],
])('after %s the next anniversary at %i:00 is on %s', (startDate, hour, day) => {
  // 29 February falls on the 28th in 2027. At noon a reminder for 13:00 still comes today, but one
  // for 12:00 is already too late, since 720 >= 720 minutes, and moves to 2027. Hour 24 gives
  // null.
  expect(nextAnniversary(startDate, { hour, minute: 0 }, NOON)).toBe(day);
});
