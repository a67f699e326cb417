/*
 * Tests the journal's service on a store in memory with a clock that the tests can move. The
 * helpers read and write the stored row directly, so a test can check the exact order and content
 * on disk, or start from data that the service itself would refuse to write.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { gratitudeEntriesKey } from '@/frame/storage/privateKeys';
import { bumpGeneration } from '@/frame/storage/privateWrites';
import { memoryStore } from '@/frame/testing/memoryStore';
import { GratitudeService } from './GratitudeService';
import { MAX_ENTRIES } from './journal';

vi.mock('@/device/database', () => ({}));

let store: ReturnType<typeof memoryStore>;
let journal: GratitudeService;
/**
 * Read at each call through the closure given to the service, so a test changes the time by
 * assigning to it.
 */
let now = 0;

/**
 * Null when nothing was ever written.
 */
const stored = () => JSON.parse(store.rows[gratitudeEntriesKey()] ?? 'null');
const keep = (value: unknown) => {
  store.rows[gratitudeEntriesKey()] = JSON.stringify(value);
};
const entry = (date: string, ...points: string[]) => ({ date, points, createdAt: 1 });

beforeEach(() => {
  // Month 2 is March: the evening of 10 March 2026, local time.
  now = new Date(2026, 2, 10, 21).getTime();
  store = memoryStore();
  journal = new GratitudeService(store, () => now);
});

// The second save of the 10th keeps the place and the createdAt of the first, though the clock has
// moved by a minute. The row is in the order of writing; sorting is left to `list`.
test('a day has one entry of what was written, changed in its place', async () => {
  await journal.save('2026-03-10', [' ', ' Spacer\n', '']);
  const firstSave = now;
  now += 60_000;
  await journal.save('2026-03-09', ['Obiad', 'Sen', 'Cisza']);
  await journal.save('2026-03-10', ['Spacer', 'Telefon', '']);
  expect(stored()).toEqual([
    { date: '2026-03-10', points: ['Spacer', 'Telefon'], createdAt: firstSave },
    { date: '2026-03-09', points: ['Obiad', 'Sen', 'Cisza'], createdAt: now },
  ]);
  await journal.remove('2026-03-10');
  expect(await journal.list()).toMatchObject([{ date: '2026-03-09' }]);
});

// In turn: nothing but blanks, a point of 201 letters, a day that February doesn't have, and
// tomorrow. None of them may reach the store.
test.each([
  ['2026-03-10', [' ', '', '\n'], 'empty'],
  ['2026-03-10', ['', 'a'.repeat(201), ''], 'too-long'],
  ['2026-02-30', ['Spacer'], 'date-invalid'],
  ['2026-03-11', ['Spacer'], 'date-future'],
])('for %s, %j is refused as %s', async (date, points, reason) => {
  expect(await journal.save(date, points)).toEqual({ ok: false, reason });
  expect(stored()).toBeNull();
});

// Each is unreadable for its own reason: an unknown field, a space at the end, four points, and a
// second entry for a day that has one. The next save moves them behind the readable entries,
// unchanged and in their order.
test('what can not be read is kept behind the entries', async () => {
  const unread = [
    { ...entry('2026-01-02', 'Słońce'), mood: 5 },
    entry('2026-01-03', 'Z odstępem '),
    entry('2026-01-04', 'a', 'b', 'c', 'd'),
    entry('2026-01-01', 'Drugi wpis'),
  ];
  keep([...unread.slice(0, 3), entry('2026-01-01', 'Kawa'), unread[3]]);
  expect(await journal.list()).toEqual([entry('2026-01-01', 'Kawa')]);
  await journal.save('2026-01-05', ['Las']);
  expect(stored()).toEqual([
    entry('2026-01-01', 'Kawa'),
    { date: '2026-01-05', points: ['Las'], createdAt: now },
    ...unread,
  ]);
});

test('a full journal takes changes, but no new day', async () => {
  // Consecutive days from 1 January 2010. They are made in UTC because toISOString writes UTC, so
  // no time zone can shift a date.
  const days = Array.from({ length: MAX_ENTRIES }, (_, index) =>
    new Date(Date.UTC(2010, 0, 1 + index)).toISOString().slice(0, 10),
  );
  keep(days.map((date) => entry(date, 'Dzień')));
  expect(await journal.save('2026-03-10', ['Nowy'])).toEqual({ ok: false, reason: 'limit' });
  // A day that is already there doesn't add to the count.
  expect(await journal.save('2010-01-01', ['Zmiana'])).toMatchObject({ ok: true });
  expect(stored()).toHaveLength(MAX_ENTRIES);
});

test('an entry asked for before a clear is not written after it', async () => {
  // Not awaited yet: the generation has to change while this save is still under way.
  const late = journal.save('2026-03-10', ['Spacer']);
  await bumpGeneration(store);
  expect(await late).toEqual({ ok: false, reason: 'stale' });
  expect(stored()).toBeNull();
});
