/*
 * Checks the searches by distance, by city and online against one small index, and the distance
 * formula against pairs of points with a known result. The index and the fixed NOW are shared by
 * the tests.
 */
import { expect, test } from 'vitest';
import { sampleDate, sampleIndex, samplePlace, sampleSlot } from '../testing/sampleSet';
import {
  citiesForPicker,
  entriesInCity,
  haversineKm,
  nearbyEntries,
  onlineEntries,
} from './distances';

const NOW = Date.parse('2026-01-08T17:10:00Z');
/**
 * Places 1 and 2 have the same longitude, so only latitude counts: 0.1 degrees is about 11.1 km
 * and 0.03 degrees about 3.3 km.
 */
const HOME = { latitude: 52, longitude: 21 };
/**
 * Ten minutes before NOW: a meeting that has just begun is still expected in the results.
 */
const EARLY = '2026-01-08T17:00:00Z';
const LATE = '2026-01-08T18:00:00Z';

const index = sampleIndex({
  locations: [
    samplePlace({ id: 1, latitude: 52.1, longitude: 21, city: 'ŁÓDŹ ' }),
    samplePlace({ id: 2, latitude: 52.03, longitude: 21, city: 'Łódź' }),
    samplePlace({ id: 3, latitude: null }),
  ],
  slots: [
    sampleSlot(),
    sampleSlot({ id: 2, location_id: 2, form: 'hybrid' }),
    sampleSlot({ id: 3, location_id: 3 }),
    sampleSlot({ id: 4, location_id: null, form: 'online' }),
  ],
  occurrences: [
    sampleDate(1, LATE),
    sampleDate(2, LATE, { slot_id: 2 }),
    sampleDate(3, EARLY),
    sampleDate(4, LATE, { status: 'cancelled' }),
    sampleDate(5, LATE, { slot_id: 3 }),
    sampleDate(6, LATE, { slot_id: 3 }),
    ...[11, 12, 13, 14, 15, 16].map((id) => sampleDate(id, LATE, { slot_id: 4 })),
  ],
});
const ids = (entries: { occurrence: { id: number } }[]) =>
  entries.map(({ occurrence }) => occurrence.id);

test('the soonest comes first, and of those that begin together the closest', () => {
  const near = (radiusKm: number) => nearbyEntries(index, NOW, HOME, radiusKm);
  expect(ids(near(30).items.map(({ entry }) => entry))).toEqual([3, 2, 1]);
  expect(near(30).missingCoordinates).toBe(2);
  // The third item is meeting 1, about 11.1 km away. A radius of exactly that keeps it and meeting
  // 3 at the same place; a metre less leaves only meeting 2.
  const exactly = near(30).items[2]?.distanceKm ?? 0;
  expect(near(exactly).items).toHaveLength(3);
  expect(near(exactly - 0.001).items).toHaveLength(1);
});

test('a city is found in any spelling, and online meetings are five', () => {
  expect(ids(entriesInCity(index, NOW, 'lodz'))).toEqual([3, 1, 2, 5, 6]);
  expect(citiesForPicker(index, NOW)).toEqual(['Łódź']);
  expect(ids(onlineEntries(index, NOW))).toEqual([11, 12, 13, 14, 15]);
});

test('distances go round the Earth', () => {
  const warsaw = { latitude: 52.2297, longitude: 21.0122 };
  expect(haversineKm(warsaw, { latitude: 50.0647, longitude: 19.945 })).toBeCloseTo(252, 0);
  // The second point lies opposite Warsaw, so the result is half the way round: 12,742 × π / 2,
  // about 20,015 km.
  expect(haversineKm(warsaw, { latitude: -52.2297, longitude: -158.9878 })).toBeCloseTo(20_015, 0);
});
