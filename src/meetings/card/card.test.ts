/*
 * Checks the texts and links of the meeting card against small sample sets at fixed moments. The
 * cases about times go through the card helper, which builds an index and asks cardModel for slot
 * 1. Starts are given in UTC and expected in Polish local time, so the dates sit around the change
 * of clocks in March and on both sides of the summer difference. The remaining cases call the
 * smaller functions directly.
 */
import { describe, expect, test } from 'vitest';
import {
  sampleDate,
  sampleGroup,
  sampleIndex,
  samplePlace,
  sampleSlot,
} from '../testing/sampleSet';
import { calendarEvent } from './calendarEvent';
import { cardModel, occurrenceMissing, upcomingLine } from './cardModel';
import { confirmationLine } from './confirmationLine';
import { buildDirections, safeMapUrl } from './directions';

type Sample = Parameters<typeof sampleIndex>[0];

const at = (iso: string) => Date.parse(iso);

/**
 * Asks for the next date with no phone zone by default. The options are spread last, so a test can
 * override any part of the request.
 */
const card = (given: Sample, now: string, options = {}) =>
  cardModel(sampleIndex(given), {
    slotId: 1,
    occurrenceId: null,
    nowMs: at(now),
    deviceZone: null,
    ...options,
  });

describe('when it is', () => {
  // 17:00 UTC on 28 March is 18:00 at UTC+1, and 16:00 UTC on 29 March is 18:00 at UTC+2. Both
  // match the usual hours, so usualWhen stays empty.
  test('a weekly meeting reads the same before and after the clocks change', () => {
    const occurrences = [
      sampleDate(1, '2026-03-28T17:00:00Z'),
      sampleDate(2, '2026-03-29T16:00:00Z'),
    ];
    const shown = card({ occurrences }, '2026-03-28T08:00:00Z');
    expect(shown).toMatchObject({ when: 'Dziś, 18:00-19:30', usualWhen: '' });
    expect(card({ occurrences }, '2026-03-28T08:00:00Z', { occurrenceId: 2 })).toMatchObject({
      when: 'Jutro, 18:00-19:30',
      usualWhen: '',
    });
  });

  // The meeting starts at 00:30 UTC, 01:30 local time, and ends two hours later at 04:30, because
  // the clocks skip from 02:00 to 03:00. The usual hours are plain clock arithmetic, 01:30 plus
  // 120 minutes, and therefore end at 03:30.
  test('a night in which the clocks change is told apart from the usual one', () => {
    const night = {
      slots: [sampleSlot({ start_time: '01:30', duration_minutes: 120 })],
      occurrences: [{ ...sampleDate(1, '2026-03-29T00:30:00Z'), ends_at: '2026-03-29T02:30:00Z' }],
    };
    expect(card(night, '2026-03-28T08:00:00Z')).toMatchObject({
      when: 'Jutro, 01:30-04:30',
      usualWhen: 'zwykle: niedziela, 01:30-03:30',
    });
  });

  // The second date differs in day, status, place and type at once. The usual day is still
  // Thursday alone, although the moved date falls on a Friday.
  test('a moved or changed date has the usual one beside it', () => {
    const changed = {
      locations: [samplePlace(), samplePlace({ id: 2, city: 'Zgierz', address: '' })],
      occurrences: [
        sampleDate(1, '2026-01-08T17:00:00Z'),
        sampleDate(2, '2026-01-16T17:00:00Z', {
          moved: true,
          status: 'cancelled',
          location_id: 2,
          meeting_type: 'speaker',
          note: ' Zapraszamy ',
        }),
      ],
    };
    const shown = card(changed, '2026-01-08T08:00:00Z', { occurrenceId: 2 });
    expect(shown).toMatchObject({
      when: 'piątek 16.1, 18:00-19:30',
      usualWhen: 'zwykle: czwartek, 18:00-19:30',
      status: 'Odwołany, Przeniesiony',
      meetingType: 'spikerski (zwykle: dyskusyjny)',
      usualPlace: 'zwykle: Parafia św. Anny, ul. Długa 5 (salka), Łódź',
    });
    // Asking for the second date doesn't shorten the list: both dates are still ahead. The first
    // has nothing unusual to add, and the note of the second loses its outer blanks.
    expect(shown?.upcoming.map((entry) => upcomingLine(entry, null))).toEqual([
      'czwartek 8.1, 18:00-19:30',
      'piątek 16.1, 18:00-19:30 - Odwołany - Przeniesiony - nowe miejsce: Zgierz - Zapraszamy',
    ]);
  });

  // With no date ahead the zone moves into the main text, and nothing is converted for the phone
  // in Tokyo.
  test('after the last date the usual days remain', () => {
    const over = { occurrences: [sampleDate(1, '2026-01-08T17:00:00Z')] };
    expect(card(over, '2026-02-01T08:00:00Z', { deviceZone: 'Asia/Tokyo' })).toMatchObject({
      entry: null,
      when: 'czwartek, 18:00-19:30 (czas polski)',
      you: '',
      zone: '',
    });
  });

  // Algiers stays at UTC+1 all year. In January that equals Polish time; in July 16:00 UTC is
  // 18:00 in Poland but 17:00 on the phone, so both extra texts appear.
  test.each([
    ['2026-01-08T17:00:00Z', '', ''],
    ['2026-07-09T16:00:00Z', 'u Ciebie 17:00-18:30', 'Czas polski'],
  ])('a phone whose zone differs only in summer, at %s', (start, you, zone) => {
    const given = { occurrences: [sampleDate(1, start)] };
    const deviceZone = 'Africa/Algiers';
    expect(card(given, '2026-01-01T08:00:00Z', { deviceZone })).toMatchObject({ you, zone });
  });
});

test('a date of another slot is missing, no date asked for is not', () => {
  const index = sampleIndex({ occurrences: [sampleDate(1, '2026-01-08T17:00:00Z')] });
  const missing = (slotId: number, occurrenceId: number | null) =>
    occurrenceMissing(index, { slotId, occurrenceId });
  // Date 1 exists but belongs to slot 1, so asking for it under slot 2 counts as missing. A null
  // date never does.
  expect([missing(1, 1), missing(1, 2), missing(2, 1), missing(2, null)]).toEqual([
    false,
    true,
    true,
    false,
  ]);
});

test('the way there goes by coordinates, else by a written address', () => {
  const directions = (given: Parameters<typeof samplePlace>[0]) => {
    const place = sampleIndex({ locations: [samplePlace(given)] }).locations.get(1) ?? null;
    const found = buildDirections(place);
    // Compares only the destination part of the link, and lets null through for a place without
    // directions.
    return found && [found.url.split('destination=')[1], found.destinationText];
  };
  const nowhere = { latitude: null, longitude: null };
  expect(directions({ address: ' ' })).toEqual(['51.7592,19.456', 'Łódź']);
  expect(directions({ address: '', city: '' })).toEqual(['51.7592,19.456', '51.7592,19.456']);
  expect(directions({ ...nowhere, address: 'Długa 5' })).toEqual([
    'D%C5%82uga%205%2C%20%C5%81%C3%B3d%C5%BA',
    'Długa 5, Łódź',
  ]);
  // The sample city is still set here: without coordinates a city alone isn't enough for
  // directions.
  expect(directions({ ...nowhere, address: '' })).toBeNull();
  // Outer blanks are removed and the scheme may be in capitals. Plain http, a blank inside and a
  // scheme with nothing after it all give an empty string.
  expect([' HTTPS://a ', 'http://a', 'https://a b', 'https://'].map(safeMapUrl)).toEqual([
    'HTTPS://a',
    '',
    '',
    '',
  ]);
});

test('a calendar learns the place only of a meeting that has one', () => {
  // Both forms use the same sample place, so the form alone decides whether the event carries an
  // address.
  const event = (form: 'online' | 'hybrid') => {
    const index = sampleIndex({
      slots: [sampleSlot({ form })],
      occurrences: [sampleDate(1, '2026-01-08T17:00:00Z')],
    });
    return index.entries.map(calendarEvent)[0];
  };
  const plain = {
    title: 'Spotkanie',
    beginTime: at('2026-01-08T17:00:00Z'),
    endTime: at('2026-01-08T18:30:00Z'),
  };
  expect(event('online')).toEqual(plain);
  expect(event('hybrid')).toEqual({
    ...plain,
    eventLocation: 'Parafia św. Anny, ul. Długa 5 (salka), Łódź',
  });
});

test('a confirmation counts until midnight in Warsaw', () => {
  // 183 days after 1 January is 3 July, which still counts because only a greater age is stale. In
  // summer 22:00 UTC is midnight in Warsaw, so one minute later the age is 184.
  const line = (now: string, confirmed_on: string | null = '2026-01-01') =>
    confirmationLine({ ...sampleGroup(), region: null, confirmed_on }, 183, at(now));
  const waiting = 'Dane czekają na potwierdzenie przez administratora mitingu';
  const confirmed = 'Dane potwierdzone przez administratora mitingu: 01.01.2026';
  expect(line('2026-07-03T21:59:00Z')).toBe(confirmed);
  expect(line('2026-07-03T22:00:00Z')).toBe(waiting);
  expect(line('2026-07-03T22:00:00Z', null)).toBe(waiting);
});
