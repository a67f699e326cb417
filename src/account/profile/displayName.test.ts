/*
 * Checks how a shown name is joined: fellowships sorted and without duplicates, and hidden or
 * empty parts leaving no stray separator behind.
 */
import { expect, test } from 'vitest';
import { displayName } from './displayName';

test('shows only what the member lets others see', () => {
  const seen = (showCity?: boolean, showFellowships?: boolean) =>
    displayName('Anna', 'Kraków', ['B', 'A', 'A'], showCity, showFellowships);
  expect(seen()).toBe('Anna · Kraków · A|B');
  expect(seen(false)).toBe('Anna · A|B');
  expect(seen(true, false)).toBe('Anna · Kraków');
  expect(seen(false, false)).toBe('Anna');
  expect(displayName('Anna', '', [])).toBe('Anna');
});
