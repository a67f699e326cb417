/*
 * Checks the message for too many avatar changes: null names no time, 0 seconds still reads as 1
 * minute, and 3601 rounds up to 2 hours.
 */
import { expect, test } from 'vitest';
import { avatars } from './avatars';

test.each([
  [null, 'Za dużo zmian awatara. Spróbuj później.'],
  [0, 'Za dużo zmian awatara. Spróbuj ponownie za 1 min.'],
  [3601, 'Za dużo zmian awatara. Spróbuj ponownie za 2 h.'],
])('too many avatar changes, %s seconds to wait', (seconds, text) => {
  expect(avatars.errors.rateLimited(seconds)).toBe(text);
});
