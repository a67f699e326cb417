/*
 * Checks that a goal of 1 takes 'osoba', that 2 and 3 take 'osoby', and that both goal labels
 * agree.
 */
import { expect, test } from 'vitest';
import { calls } from './calls';

test.each([
  [1, '1 osoba'],
  [2, '2 osoby'],
  [3, '3 osoby'],
])('a goal of %d', (goal, text) => {
  expect(calls.settings.goalOption(goal)).toBe(text);
  expect(calls.settings.goalA11y(goal)).toBe(`Cel na dziś: ${text}`);
});
