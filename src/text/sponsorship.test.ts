/*
 * Checks that a permission names its group, and that an empty name reads like a missing one.
 */
import { expect, test } from 'vitest';
import { sponsorship } from './sponsorship';

test.each([
  ['Nadzieja', 'Może sponsorować (nadane przez: Nadzieja)'],
  ['', 'Może sponsorować (nadane w panelu)'],
  [null, 'Może sponsorować (nadane w panelu)'],
])('a permission granted through %j', (group, line) => {
  expect(sponsorship.roles.line(group)).toBe(line);
});
