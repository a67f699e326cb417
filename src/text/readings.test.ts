/*
 * Checks that the label of a series ends in the word for its state, on or off.
 */
import { expect, test } from 'vitest';
import { readings } from './readings';

test('a series says whether it is on', () => {
  expect(readings.settings.toggleA11y('Poranna', true)).toBe('Poranna: włączona');
  expect(readings.settings.toggleA11y('Poranna', false)).toBe('Poranna: wyłączona');
});
