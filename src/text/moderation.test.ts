/*
 * Checks that the subject line of a report drops its parentheses when the reference is empty.
 */
import { expect, test } from 'vitest';
import { moderation } from './moderation';

test('a report without a reference shows no empty parentheses', () => {
  expect(moderation.admin.subject('Ogłoszenie', '')).toBe('Dotyczy: Ogłoszenie');
  expect(moderation.admin.subject('Ogłoszenie', '17')).toBe('Dotyczy: Ogłoszenie (17)');
});
