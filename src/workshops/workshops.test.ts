/*
 * Checks the workshop rules without a screen: which records the parser takes, how dates read in
 * Polish, which instants a calendar gets, how the sections are ordered and what the poster cache
 * keeps. The tests vary one valid sample record, so a result can be traced to the fields that were
 * changed. The cache test runs against a store in memory and a scripted server, and its steps
 * build on each other.
 */
import { createHash } from 'node:crypto';
import { expect, test, vi } from 'vitest';
import { createApiClient } from '@/api/client';
import { calendarEvent } from './card/calendarEvent';
import { dateLabel, hoursLabel } from './labels';
import { PosterCache } from './posters/PosterCache';
import { parseWorkshop, parseWorkshopSet, type Workshop } from './publicSet/workshop';
import { sectionize, workshopWindow } from './workshopTime';

const HASH = 'a'.repeat(64);

const workshop = (given: Partial<Workshop> = {}): Workshop => ({
  id: 7,
  title: 'Krok po kroku',
  community: { code: 'AH', name: 'Anonimowi Hazardziści' },
  starts_on: '2025-06-14',
  ends_on: '2025-06-16',
  start_time: '10:00',
  end_time: '16:00',
  timezone: 'Europe/Warsaw',
  city: 'Kraków',
  address: 'ul. Długa 5',
  online: false,
  organizer: '',
  description: '',
  poster: null,
  cancelled: false,
  updated_at: '',
  ...given,
});

/**
 * The address repeats the id and the hash because the parser compares it with both; a poster made
 * for id 8 is therefore refused in the record with id 7.
 */
const posterOf = (id: number, sha256: string, bytes = 1) => ({
  url: `/api/workshops/${id}/poster/${sha256}`,
  sha256,
  width: 3,
  height: 4,
  bytes,
});

test.each([
  ['a contact, even an empty one', { contact: null }],
  ['an end before the start', { ends_on: '2025-06-13' }],
  ['a day that never was', { starts_on: '2025-02-29' }],
  ['one time without the other', { end_time: null }],
  ['an unknown time zone', { timezone: 'Europe/Atlantis' }],
  ['the poster of another workshop', { poster: posterOf(8, HASH) }],
])('a record with %s is refused', (_, change) => {
  // The untouched sample has to pass first, so that the refusal below can only come from the
  // change.
  expect(parseWorkshop(workshop())).not.toBeNull();
  expect(parseWorkshop({ ...workshop(), ...change })).toBeNull();
});

test('one id twice spoils the set', () => {
  expect(parseWorkshopSet({ workshops: [workshop(), workshop({ id: 8 })] })).not.toBeNull();
  expect(parseWorkshopSet({ workshops: [workshop(), workshop()] })).toBeNull();
});

test('dates and hours read as people say them', () => {
  // One day, days within a month, across two months and across two years: the label repeats the
  // month or the year only where the two ends differ.
  const dates = [
    ['2026-03-14', '2026-03-14'],
    ['2026-03-13', '2026-03-15'],
    ['2026-02-27', '2026-03-01'],
    ['2025-12-30', '2026-01-02'],
  ].map(([starts_on = '', ends_on = '']) => dateLabel({ starts_on, ends_on }));
  expect(dates).toEqual([
    'sobota 14 marca',
    '13-15 marca 2026',
    '27 lutego - 1 marca 2026',
    '30 grudnia 2025 - 2 stycznia 2026',
  ]);
  expect(hoursLabel(workshop({ timezone: 'Europe/London' }))).toBe(
    'od 10:00 pierwszego dnia do 16:00 ostatniego dnia (czas Londynu)',
  );
});

test('a calendar gets the hours of the place, and whole days wherever the phone is', () => {
  // Warsaw is two hours ahead of UTC in June, so 10:00 on the 14th is 08:00 UTC and 16:00 on the
  // 16th is 14:00 UTC.
  expect(calendarEvent(workshop())).toMatchObject({
    title: 'Wydarzenie',
    beginTime: 1749888000000,
    endTime: 1750082400000,
  });
  const wholeDays = workshop({ start_time: null, end_time: null });
  // Whole days go out as midnights in UTC, not in Warsaw: from the 14th to the 17th, the day after
  // the last one.
  expect(calendarEvent(wholeDays)).toMatchObject({
    allDay: true,
    beginTime: 1749859200000,
    endTime: 1750118400000,
  });
  // On this day the clocks in Warsaw skip an hour, so midnight to midnight is 23 hours; adding a
  // fixed 24 would end too late.
  const clockChange = { ...wholeDays, starts_on: '2025-03-30', ends_on: '2025-03-30' };
  const { startMs, endMs } = workshopWindow(clockChange);
  expect((endMs - startMs) / 3_600_000).toBe(23);
});

test('what is over lies in the archive, the last one first', () => {
  const now = Date.parse('2025-06-15T00:00:00Z');
  const past = { starts_on: '2025-01-01', ends_on: '2025-01-01' };
  const later = { starts_on: '2025-02-01', ends_on: '2025-02-01' };
  const coming = { starts_on: '2025-07-01', ends_on: '2025-07-01' };
  // The ids are the positions in this list, and the empty change keeps the sample's 14 to 16 June,
  // which is under way at the chosen time.
  const all = [past, later, {}, coming].map((given, id) => workshop({ ...given, id }));
  const ids = Object.fromEntries(
    Object.entries(sectionize(all, now)).map(([phase, items]) => [
      phase,
      items.map(({ id }) => id),
    ]),
  );
  expect(ids).toEqual({ archived: [1, 0], ongoing: [2], upcoming: [3] });
});

test('a spoilt, missing or unstorable poster keeps no other away, and old ones go', async () => {
  const files = ['unstorable', 'spoilt', 'missing', 'sound'].map((text) => Buffer.from(text));
  const hashes = files.map((file) => createHash('sha256').update(file).digest('hex'));
  // A row that no workshop names, which the first round has to remove.
  const rows = new Map([['old', 'x']]);
  // A hook that runs inside each request, so that a later step can act while a poster is still
  // loading.
  let meanwhile = () => {};
  const server = vi.fn(async (address: string) => {
    meanwhile();
    const index = hashes.findIndex((hash) => address.endsWith(hash));
    if (index === 2) return new Response(null, { status: 404 });
    return new Response(index === 1 ? 'other bytes' : new Uint8Array(files[index] ?? []));
  });
  const posters = new PosterCache({
    store: {
      get: async (sha) => rows.get(sha) ?? null,
      put: async (sha, data) => {
        // Only the first poster fails here, after its download has succeeded.
        if (sha === hashes[0]) throw new Error('The disk is full');
        rows.set(sha, data);
      },
      list: async () => [...rows.keys()],
      remove: async (shas) => {
        for (const sha of shas) rows.delete(sha);
      },
      clear: async () => rows.clear(),
    },
    client: createApiClient('https://server.example', server),
    hashOf: async (bytes) => createHash('sha256').update(bytes).digest('hex'),
    monotonicNow: () => 0,
    now: () => 0,
    breathe: async () => undefined,
  });
  const all = hashes.map((hash, index) =>
    workshop({ id: index + 1, poster: posterOf(index + 1, hash) }),
  );
  await posters.follow(all);
  // Of four requests one row remains: the first can't be written, the second doesn't match its
  // hash, the third is a 404.
  expect([...rows]).toEqual([[hashes[3], files[3]?.toString('base64')]]);
  expect(server).toHaveBeenCalledTimes(4);

  await posters.follow([...all]);
  // Only the missing one may have appeared meanwhile.
  expect(server).toHaveBeenCalledTimes(5);

  // While the feature is off, its posters wait for its return.
  await posters.follow(null);
  expect([...rows.keys()]).toEqual([hashes[3]]);

  // One that is on its way while the server confirms the set has come, and isn't loaded again.
  rows.clear();
  server.mockClear();
  const last = all.slice(3);
  // The hook disarms itself before it calls, so the second follow starts just once, in the middle
  // of the first one's download.
  meanwhile = () => {
    meanwhile = () => {};
    posters.follow(last);
  };
  await posters.follow(last);
  expect([...rows.keys()]).toEqual([hashes[3]]);
  await posters.follow(last);
  expect(server).toHaveBeenCalledTimes(1);
});
