/*
 * Checks the floor, the growth and the cap of the bar's height: 33 + 16 × 1.3 = 53.8 rounds up to
 * 54, while 2 gives no more than 1.5.
 */
import { expect, test } from 'vitest';
import { tabBarHeight } from './tabBar';

test.each([
  [0.85, 49],
  [1, 49],
  [1.25, 53],
  [1.3, 54],
  [1.5, 57],
  [2, 57],
])('with letters of %s the tab bar is %s high, and stands on the inset', (fontScale, height) => {
  expect(tabBarHeight(fontScale, 24)).toBe(height + 24);
});
