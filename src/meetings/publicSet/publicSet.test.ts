/*
 * These tests follow a public set from raw data to the index. Parsing either fills gaps or refuses
 * the whole set, the stored text must give back the same set with its etag and check time, and the
 * index keeps only the dates whose slot and group are known. Each case starts from a sample that
 * passes, so a failure points to the one thing changed.
 */
import { expect, test } from 'vitest';
import type { MeetingNotice } from '../records';
import {
  sampleDate,
  sampleGroup,
  sampleIndex,
  samplePlace,
  sampleSet,
  sampleSlot,
} from '../testing/sampleSet';
import { parsePublicSet } from './parsePublicSet';
import { deserializeStored, serializeStored } from './storedSet';

/**
 * In January Warsaw is one hour ahead of UTC, so this is 18:00 there, the start time of the sample
 * slot.
 */
const START = '2026-01-08T17:00:00Z';
const notice: MeetingNotice = {
  slot_id: 9,
  group_id: 1,
  name: 'Nadzieja',
  fellowship: 'AH',
  reason: 'group_closed',
  note: '',
  until: null,
  moved_to_slot_ids: [],
};

test('what a set may leave out is filled in, and what it has beyond the rules stays', () => {
  expect(parsePublicSet({ ...sampleSet(), extra: 1 })).toMatchObject({
    extra: 1,
    notices: [],
    confirm_stale_days: 183,
    groups: [{ confirmed_on: null }],
    locations: [{ district: '' }],
  });
});

// Each change is spread over a sound set and replaces whole top-level fields. A field given as
// `undefined` overrides the sample's value, which is how a missing one is imitated.
test.each([
  ['no times', { window_to: undefined }],
  ['a time without a zone', { window_to: '2026-12-31T00:00:00' }],
  ['no word of when it was made', { generated_at: undefined }],
  ['notices set to nothing', { notices: null }],
  ['no days of confirmation', { confirm_stale_days: 0 }],
  ['a day that does not exist', { groups: [sampleGroup({ confirmed_on: '2025-02-30' })] }],
  ['an unknown form', { slots: [{ ...sampleSlot(), form: 'by_post' }] }],
  ['an infinite place', { locations: [samplePlace({ latitude: Number.POSITIVE_INFINITY })] }],
  ['a date of no slot', { occurrences: [{ ...sampleDate(1, START), slot_id: undefined }] }],
  ['an unknown reason', { notices: [{ ...notice, reason: 'bored' }] }],
])('a set with %s is refused as a whole', (_, change) => {
  expect(parsePublicSet({ ...sampleSet(), ...change })).toBeNull();
});

test('a stored set comes back with the time of its last check', () => {
  const set = parsePublicSet(sampleSet({ occurrences: [sampleDate(1, START)] }));
  if (!set) throw new Error('Refused');
  // The etag holds quotes and text much like the key that follows the set, so a search for that
  // key could cut in the wrong place. The code measures the check from the end instead.
  const text = serializeStored({ set, etag: '"a,\\"etag\\":"', checkedAt: 5 });
  const stored = deserializeStored(text);
  expect(stored).toEqual({ set, etag: '"a,\\"etag\\":"', checkedAt: 5 });
  if (!stored) return;
  // The spread keeps the same `set` object, so its remembered text is found and only the tail
  // after it is written anew.
  const confirmed = serializeStored({ ...stored, checkedAt: 60 });
  expect(deserializeStored(confirmed)).toEqual({ ...stored, checkedAt: 60 });

  // The empty text fails to parse, `null` cannot be destructured, and the last has its check time
  // as a string. The first two throw and are caught; the third fails the number test.
  const spoilt = ['', 'null', text.replace('"checked_at":5', '"checked_at":"5"')];
  expect(spoilt.map(deserializeStored)).toEqual([null, null, null]);
});

test('the index joins each date to its slot, group and place', () => {
  // Date 2 falls out because its slot names group 7, which is not there, and date 1 because slot 8
  // is not. Dates 3 and 4 start together, so the lower id comes first.
  const index = sampleIndex({
    groups: [sampleGroup(), sampleGroup({ id: 2, fellowship: 'AA' })],
    slots: [sampleSlot(), sampleSlot({ id: 2, group_id: 7 })],
    occurrences: [
      sampleDate(4, START),
      sampleDate(3, START, { location_id: 50 }),
      sampleDate(2, START, { slot_id: 2 }),
      sampleDate(1, START, { slot_id: 8 }),
    ],
    notices: [notice, { ...notice, slot_id: 1 }],
  });
  const dates = index.entries.map(({ occurrence, location }) => [occurrence.id, location?.city]);
  // An unknown place is not the usual one: the meeting is elsewhere.
  expect(dates).toEqual([
    [3, undefined],
    [4, 'Łódź'],
  ]);
  // Each row is a slot's id followed by the ids of its dates. Here 4 stands before 3, as in the
  // given set, and slot 2 has no row at all.
  const ofSlots = [...index.entriesBySlot].map(([id, dates]) => [
    id,
    ...dates.map(({ occurrence }) => occurrence.id),
  ]);
  expect(ofSlots).toEqual([[1, 4, 3]]);
  // The notice for slot 1 is dropped, since that slot is still in the set.
  expect([...index.notices.keys()]).toEqual([9]);
  // Group 2 has no slot, yet its fellowship is listed, and the codes come sorted rather than in
  // the order of the groups.
  expect(index.fellowships).toEqual(['AA', 'AH']);
});
