/*
 * Checks how a mark of known changes is made from a listing, compared with later listings and read
 * back from storage. The cases sit within a millisecond of the margin, where the strict
 * comparisons decide, so no clock or server is needed.
 */
import { expect, it } from 'vitest';
import { mayHideUnseen, NO_SEEN, parseSeen, seenAfter, unseenChanges } from './meetingChanges';

const NOW = 1_800_000_000_000;
const MARGIN = 300_000;
const change = (slotId: number, detectedAt: number) => ({ slotId, kind: 'hour', detectedAt });
const listing = (changes: ReturnType<typeof change>[], truncated = false, serverTime = NOW) => ({
  serverTime,
  truncated,
  changes,
});

it('tells each change once, also one that enters the list late', () => {
  const first = change(1, NOW - 5);
  const seen = seenAfter(listing([first, first]), NO_SEEN);
  expect(seen).toEqual({ at: NOW, keys: [`1:hour:${NOW - 5}`] });

  // One millisecond inside the margin, so its key is looked up and found missing. Change 3 lies
  // exactly on the edge and counts as known by time alone.
  const late = change(2, NOW - MARGIN + 1);
  expect(unseenChanges([first, late, change(3, NOW - MARGIN)], seen)).toEqual([late]);
  expect(seenAfter(listing([late], false, NOW - 9), seen)).toMatchObject({ at: NOW });
});

it('knows when a shortened list may lack something new', () => {
  const seen = { at: NOW, keys: [] };
  expect(mayHideUnseen(listing([]), seen)).toBe(false);
  // With no entries the oldest time is Infinity, so a shortened empty list counts as hiding
  // something.
  expect(mayHideUnseen(listing([], true), seen)).toBe(true);
  expect(mayHideUnseen(listing([change(1, NOW), change(2, NOW - MARGIN)], true), seen)).toBe(false);
  expect(mayHideUnseen(listing([change(1, NOW - MARGIN + 1)], true), seen)).toBe(true);
});

it.each([
  ['{"at":5,"keys":["a"]}', { at: 5, keys: ['a'] }],
  ['7', { at: 7, keys: [] }],
  ['0', NO_SEEN],
  ['{}', NO_SEEN],
  ['{"at":', NO_SEEN],
  ['', NO_SEEN],
  [null, NO_SEEN],
])('reads the stored mark %s', (stored, mark) => {
  expect(parseSeen(stored)).toEqual(mark);
});
