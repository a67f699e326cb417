/*
 * Checks that read-aloud rates are written with a decimal comma, and whole ones without it.
 */
import { expect, test } from 'vitest';
import { content } from './content';

test.each([
  [0.75, '0,75'],
  [1, '1'],
  [1.5, '1,5'],
])('a read-aloud rate of %d', (rate, written) => {
  expect(content.reader.rateOption(rate)).toBe(`${written}x`);
  expect(content.reader.rateOptionA11y(rate)).toBe(`Tempo odsłuchu: ${written} razy`);
});
