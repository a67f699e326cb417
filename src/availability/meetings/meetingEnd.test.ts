/*
 * Checks how an availability is cut short by the member's own meetings. Clock times become
 * instants, meetings are built from short strings, and a wish then goes through the same steps as
 * in the app: to a requested end, to the effective end, and back to a duration to send. The table
 * compares that last result, while the tests below it look at the status and the end themselves.
 */
import { expect, test } from 'vitest';
import type { AvailabilityDuration } from '../records';
import { effectiveEnd, meetingStatus, requestedEnd, toDuration } from './meetingEnd';

/** Times of 10 December in Warsaw; from 24:00 on, of the next day. */
function at(time: string): number {
  // Hours aren't wrapped: "24:30" counts as 1470 minutes after midnight, which is 00:30 of the
  // next day.
  const [hour = 0, minute = 0] = time.split(':').map(Number);
  return Date.parse('2026-12-10T00:00:00+01:00') + (hour * 60 + minute) * 60_000;
}

/**
 * Ids follow the position, so the first meeting is occurrence 1; the tests below rely on that.
 */
const meetings = (...times: string[]) =>
  times.map((time, index) => {
    const [start = '', end = ''] = time.split('-');
    return {
      occurrenceId: index + 1,
      slotId: 1,
      startMs: at(start),
      endMs: at(end),
      status: 'scheduled' as const,
    };
  });

const planned = (list: string[], now: string, wish: AvailabilityDuration) => {
  const end = effectiveEnd(meetings(...list), new Set(), at(now), requestedEnd(wish, at(now)));
  return { end, sent: toDuration(end, wish, at(now)) };
};

// The margin is ten minutes and an end must be at least five minutes away. At 23:30 a meeting at
// 00:30 leaves until 00:20; that is another day, so the longest fixed length within 50 minutes
// goes out, 30. At 23:52 only 13 minutes are left, so 23:59 is used; at 23:56 even that is too
// near.
test.each([
  [
    'ends before a meeting',
    ['18:00-19:30'],
    '17:00',
    { until: at('20:00') },
    { until: at('17:50') },
  ],
  [
    'stays as it is up to the margin',
    ['18:00-19:30'],
    '17:00',
    { until: at('17:50') },
    { until: at('17:50') },
  ],
  ['is refused with three minutes left', ['18:00-19:30'], '17:47', { until: at('20:00') }, null],
  ['is refused within the margin', ['18:00-19:30'], '17:50', { minutes: 60 }, null],
  ['is free again at the end', ['18:00-19:30'], '19:30', { minutes: 60 }, { minutes: 60 }],
  ['sends minutes past midnight', ['24:30-25:30'], '23:30', { minutes: 60 }, { minutes: 30 }],
  [
    'ends with the day when not even 15 minutes fit',
    ['24:15-25:00'],
    '23:52',
    { minutes: 60 },
    { until: at('23:59') },
  ],
  ['is refused when nothing fits before midnight', ['24:15-25:00'], '23:56', { minutes: 60 }, null],
] as [string, string[], string, AvailabilityDuration, AvailabilityDuration | null][])(
  'an availability %s',
  (_, list, now, wish, sent) => {
    expect(planned(list, now, wish).sent).toEqual(sent);
  },
);

// A gap of 5 minutes is under the margin, so 19:30 moves on to 21:00; a gap of 15 leaves it at
// 19:30.
test('meetings that follow closely keep the member busy as one', () => {
  const until = (...list: string[]) => meetingStatus(meetings(...list), new Set(), at('18:30'));
  expect(until('18:00-19:30', '19:35-21:00')).toMatchObject({ untilMs: at('21:00') });
  expect(until('18:00-19:30', '19:45-21:00')).toMatchObject({ untilMs: at('19:30') });
});

// At 18:30 the second meeting isn't current yet, as its margin starts at 18:32. Without the first
// one it still blocks, because two minutes are too few to be useful, so both ids are collected.
test('whoever stays away from a meeting has to stay away from the one that blocks next', () => {
  const { end } = planned(['18:00-19:30', '18:42-20:00'], '18:30', { until: at('21:00') });
  expect(end).toMatchObject({ type: 'blocked', untilMs: at('20:00'), occurrenceIds: [1, 2] });
});

// Either meeting would block at 18:30 if it counted: the first drops out by its status, the second
// by its id in the skipped set.
test('cancelled and skipped meetings are in nobody’s way', () => {
  const [first, second] = meetings('18:00-19:30', '18:00-19:30');
  if (!first || !second) throw new Error('There are two');
  const list = [{ ...first, status: 'cancelled' as const }, second];
  expect(effectiveEnd(list, new Set([2]), at('18:30'), at('20:00')).type).toBe('full');
});
