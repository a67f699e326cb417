/*
 * Checks both ways of wording a wait at the edges of their units.
 */
import { expect, test } from 'vitest';
import { waitingTime, waitingTimeFromMinutes } from './waiting';

// A second past a full unit rounds up: 61 / 60 becomes 2 min. 3599 stays at 60 min because only
// 3600 reaches the hours.
test.each([
  [0, '1 s', '1 min'],
  [0.2, '1 s', '1 min'],
  [59, '59 s', '1 min'],
  [60, '1 min', '1 min'],
  [61, '2 min', '2 min'],
  [3599, '60 min', '60 min'],
  [3600, '1 h', '1 h'],
  [3601, '2 h', '2 h'],
])('a wait of %d seconds', (seconds, full, fromMinutes) => {
  expect(waitingTime(seconds)).toBe(full);
  expect(waitingTimeFromMinutes(seconds)).toBe(fromMinutes);
});
