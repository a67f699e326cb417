/*
 * Checks each name twice, with the phone's own segmenter where it has one and, through null, with
 * the regular expression.
 */
import { expect, test } from 'vitest';
import { initialOf } from './initialOf';

test.each([
  ['  anna', 'A'],
  ['łucja', 'Ł'],
  [' ', '?'],
  ['🇵🇱 Ola', '🇵🇱'],
  ['👍🏽 ok', '👍🏽'],
  ['👩‍👧 razem', '👩‍👧'],
  ['e\u0301wa', 'E\u0301'],
])('%s is drawn as %s, whether or not the phone can divide texts', (name, initial) => {
  expect(initialOf(name)).toBe(initial);
  expect(initialOf(name, null)).toBe(initial);
});
