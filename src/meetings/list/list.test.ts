/*
 * Checks the pure functions behind the list: grouping by day, filters and their options, address
 * and weekday helpers, and the texts of a row. Nothing is rendered, and the clock is always passed
 * in, so results do not depend on when the tests run. Whatever a test leaves out comes from the
 * defaults of the sample builders, so changing those can shift expectations here.
 */
import { describe, expect, test } from 'vitest';
import { regularWeekdays, upcomingEntries } from '../entries/entries';
import { shortAddress } from '../entries/places';
import {
  sampleDate,
  sampleGroup,
  sampleIndex,
  samplePlace,
  sampleSlot,
} from '../testing/sampleSet';
import { groupByDay } from './daySections';
import { cityOptions, countryOptions } from './filterOptions';
import { activeFilterCount, filterEntries, NO_FILTERS, normalizeFilters } from './filters';
import { rowModel } from './rowModel';

const at = (iso: string) => Date.parse(iso);
/**
 * Noon in Warsaw, which is an hour ahead of UTC in January.
 */
const NOON = at('2026-01-08T11:00:00Z');
const ids = (entries: { occurrence: { id: number } }[]) =>
  entries.map(({ occurrence }) => occurrence.id);

describe('days', () => {
  const slots = [
    sampleSlot(),
    sampleSlot({ id: 2, timezone: 'Europe/London' }),
    sampleSlot({ id: 3, timezone: 'America/New_York' }),
  ];
  // Each pair is a start and a slot, and the slot decides the zone: 1 is Warsaw, 2 London, 3 New
  // York. Occurrence ids are the positions of the pairs, from 0. A section comes back as its
  // offset, day of the month and ids.
  const headings = (now: string, ...dates: [string, number][]) => {
    const occurrences = dates.map(([start, slot_id], id) => sampleDate(id, start, { slot_id }));
    const index = sampleIndex({ slots, occurrences });
    return groupByDay(index.entries, at(now)).map(({ offset, day, data }) => [
      offset,
      day,
      ids(data),
    ]);
  };

  test('each meeting stands under its own day, wherever midnight has passed already', () => {
    // Friday 9 January, 00:10 in Warsaw; in London it is still Thursday.
    const [london, warsaw] = ['2026-01-09T00:30:00Z', '2026-01-09T17:00:00Z'];
    // Both meetings fall on the 9th, yet they must not merge: that is today in Warsaw, but
    // tomorrow in London, where it is 23:10 on the 8th.
    expect(headings('2026-01-08T23:10:00Z', [london, 2], [warsaw, 1])).toEqual([
      [0, 9, [1]],
      [1, 9, [0]],
    ]);
    // Thursday 22:30: Warsaw's first meeting of tomorrow begins before London's last of today.
    expect(
      headings('2026-01-08T21:30:00Z', ['2026-01-08T23:15:00Z', 1], ['2026-01-08T23:30:00Z', 2]),
    ).toEqual([
      [0, 8, [1]],
      [1, 9, [0]],
    ]);
  });

  test('days further away are one section a date, in the order of the calendar', () => {
    // Already the 9th in Warsaw, still the 8th in New York. The first meeting is on the 10th in
    // New York, two days off; the second on the 11th in Warsaw, also two days off. The equal
    // offsets leave the order to the date.
    const now = '2026-01-08T23:10:00Z';
    const saturdayInNewYork: [string, number] = ['2026-01-11T01:00:00Z', 3];
    const sundayInWarsaw: [string, number] = ['2026-01-10T23:15:00Z', 1];
    // Three days off by New York's count, but it joins the section of the 11th that the Warsaw
    // meeting has opened, and so stands under offset 2.
    const sundayInNewYork: [string, number] = ['2026-01-11T20:00:00Z', 3];
    expect(headings(now, saturdayInNewYork, sundayInWarsaw, sundayInNewYork)).toEqual([
      [2, 10, [0]],
      [2, 11, [1, 2]],
    ]);
  });
});

describe('filters', () => {
  // The odd spellings are deliberate input: " KRAKOW" and "Kraków" must count as one city, "de "
  // as "DE" and "EN" as "en". Date 3 overrides the place of its slot, and date 6 is over before
  // noon, so it is in none of the results.
  const index = sampleIndex({
    groups: [sampleGroup(), sampleGroup({ id: 2, name: 'Świt', fellowship: 'AA' })],
    locations: [
      samplePlace(),
      samplePlace({ id: 2, city: ' KRAKOW', district: 'Mokotów' }),
      samplePlace({ id: 3, city: 'Kraków', address: '' }),
      samplePlace({ id: 4, city: 'Berlin', country: 'de ' }),
    ],
    slots: [
      sampleSlot(),
      sampleSlot({ id: 2, group_id: 2, location_id: 2, language: 'EN' }),
      sampleSlot({ id: 3, form: 'online', location_id: null }),
      sampleSlot({ id: 4, location_id: 4 }),
    ],
    occurrences: [
      sampleDate(1, '2026-01-08T10:30:00Z'),
      sampleDate(2, '2026-01-08T13:00:00Z', { slot_id: 2 }),
      sampleDate(3, '2026-01-08T13:01:00Z', { slot_id: 2, location_id: 3 }),
      sampleDate(4, '2026-01-08T12:00:00Z', { slot_id: 3, status: 'cancelled' }),
      sampleDate(5, '2026-01-11T12:00:00Z', { slot_id: 4, meeting_type: 'speaker' }),
      sampleDate(6, '2026-01-08T09:00:00Z'),
    ],
  });
  const upcoming = upcomingEntries(index, NOON);

  // Ids come in order of start, which puts 4 before 2. For `soon`, 1 is running and 2 begins
  // exactly two hours on; 3 is a minute too late and 4 is cancelled, though it stays in the
  // unfiltered list.
  test.each([
    ['nothing', {}, '  ', [1, 4, 2, 3, 5]],
    ['what is on or begins within two hours', { soon: true }, '', [1, 2]],
    ['a city in any spelling', { city: 'Kraków' }, '', [2, 3]],
    ['a country', { country: 'DE' }, '', [5]],
    ['a language', { language: 'en' }, '', [2, 3]],
    ['Sunday', { weekday: 0 }, '', [5]],
    ['the type of the date', { meetingType: 'speaker' }, '', [5]],
    ['a fellowship', { fellowship: 'AA' }, '', [2, 3]],
    ['a street', {}, 'DLUGA', [1, 2, 5]],
    ['a district', {}, 'mokot', [2]],
    ['a name', {}, 'świt', [2, 3]],
  ] as const)('by %s', (_, filters, query, expected) => {
    const found = filterEntries(upcoming, { ...NO_FILTERS, ...filters }, query, NOON);
    expect(ids(found)).toEqual(expected);
  });

  test('a choice that is no longer offered is dropped, and only then is the record new', () => {
    const german = { ...NO_FILTERS, country: 'DE', city: 'Berlin' };
    // A single country is still returned as an option; the minimum of two is applied when filters
    // are normalized.
    expect(countryOptions(upcoming)).toEqual([{ value: 'DE', label: 'Niemcy' }]);
    const both = sampleIndex({
      locations: [
        samplePlace({ country: 'PL' }),
        samplePlace({ id: 2, country: 'DE', city: 'Berlin' }),
      ],
      slots: [sampleSlot(), sampleSlot({ id: 2, location_id: 2 })],
      occurrences: [
        sampleDate(1, '2026-01-09T12:00:00Z'),
        sampleDate(2, '2026-01-08T12:00:00Z', { slot_id: 2 }),
      ],
    });
    // Poland leads as the home country, although "Niemcy" comes first by the alphabet.
    expect(countryOptions(both.entries).map(({ label }) => label)).toEqual(['Polska', 'Niemcy']);
    // `toBe` asks for the very same object, not an equal one.
    expect(normalizeFilters(german, both.entries)).toBe(german);
    // By now the Berlin meeting of the day before has passed, so both the country and the city
    // must go.
    const later = upcomingEntries(both, at('2026-01-09T12:00:00Z'));
    expect(activeFilterCount(normalizeFilters(german, later))).toBe(0);
  });

  test('two spellings are one city, in the one seen last', () => {
    expect(cityOptions(upcoming)).toEqual(['Berlin', 'Kraków', 'Łódź']);
    expect(cityOptions(upcoming, 'DE')).toEqual(['Berlin']);
  });
});

// Keys are the addresses as given, values what should be left. Where no street is recognised, the
// address comes back whole, only trimmed.
test('streets are found in addresses', () => {
  const addresses = {
    'Parafia św. Anny, ul. Długa 5 (salka)': 'ul. Długa 5',
    'Centrum, Al. Jana Pawła II 12': 'Al. Jana Pawła II 12',
    ' Szkoła nr 3 ': 'Szkoła nr 3',
    'Szpital, Opl. 3': 'Szpital, Opl. 3',
  };
  expect(Object.keys(addresses).map(shortAddress)).toEqual(Object.values(addresses));
});

// The dates are a Sunday, a Tuesday and a moved Friday. Sunday is 0 but closes the week, hence 2
// before 0.
test('regular days leave out what was moved, and begin on Monday', () => {
  const { entries } = sampleIndex({
    occurrences: [
      sampleDate(1, '2026-01-11T12:00:00Z'),
      sampleDate(2, '2026-01-13T12:00:00Z'),
      sampleDate(3, '2026-01-16T12:00:00Z', { moved: true }),
    ],
  });
  expect(regularWeekdays(entries)).toEqual([2, 0]);
});

describe('a row', () => {
  // Returns a function, so that one entry can be read under several options; noon and no device
  // zone apply unless a test overrides them.
  const row = (
    slot: Parameters<typeof sampleSlot>[0],
    place: Parameters<typeof samplePlace>[0],
    start = '2026-01-08T11:30:00Z',
    date: Parameters<typeof sampleDate>[2] = {},
  ) => {
    const index = sampleIndex({
      slots: [sampleSlot(slot)],
      locations: [samplePlace(place)],
      occurrences: [sampleDate(1, start, date)],
    });
    const entry = index.entries[0];
    if (!entry) throw new Error('No entry');
    return (options = {}) => rowModel(entry, { nowMs: NOON, deviceZone: null, ...options });
  };

  test('says all in one sentence, on the meeting’s own clock', () => {
    // Midnight UTC is 01:00 on Friday in Warsaw and 19:00 on Thursday in New York. Seen from
    // Thursday noon that is tomorrow, and 2.5 km is rounded up to 3.
    const night = row({}, { district: 'Bałuty' }, '2026-01-09T00:00:00Z');
    expect(night({ deviceZone: 'America/New_York', showDay: true, distanceKm: 2.5 }).label).toBe(
      'Jutro, 01:00-02:30, u Ciebie czwartek 19:00 do 20:30, Nadzieja, ul. Długa 5, Bałuty, stacjonarny, zamknięty, 3 km',
    );
    expect(night({ deviceZone: 'America/New_York' }).you).toBe('u Ciebie czw. 19:00-20:30');
  });

  // An online meeting shows no place even though its sample has one, and a hybrid one does not
  // name its platform.
  test('names a platform online, and a country abroad', () => {
    const online = row({ form: 'online', platform: 'Zoom', language: 'en' }, {})();
    expect(online).toMatchObject({
      place: '',
      details: ['online (Zoom)', 'zamknięty', 'po angielsku'],
    });
    const abroad = row({ form: 'hybrid', platform: 'Zoom' }, { city: 'Berlin', country: 'DE' })();
    expect(abroad).toMatchObject({
      place: 'ul. Długa 5 · Berlin, Niemcy',
      details: ['hybrydowy', 'zamknięty'],
    });
  });

  // The meeting runs from 10:00 to 11:30 UTC, so noon in Warsaw lies within it, while the instant
  // of its end, 90 minutes after the start, no longer counts.
  test('is live only while a meeting takes place', () => {
    const start = '2026-01-08T10:00:00Z';
    expect(row({}, {}, start)().live).toBe(true);
    expect(row({}, {}, start)({ nowMs: at(start) + 90 * 60_000 }).live).toBe(false);
    expect(row({}, {}, start, { status: 'cancelled' })()).toMatchObject({
      live: false,
      cancelled: true,
    });
  });
});
