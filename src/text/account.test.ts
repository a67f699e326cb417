/*
 * Pins the account texts that depend on a number which may be missing.
 */
import { expect, test } from 'vitest';
import { account } from './account';

// 0 is a real count and must be shown; a plain truthiness check would treat it like null.
test('attempts are named only when the server counted them', () => {
  expect(account.login.wrong(null)).toBe('Błędny PIN.');
  expect(account.login.wrong(0)).toBe('Błędny PIN. Zostało prób: 0.');
  expect(account.recover.wrong(null)).toBe('Niepoprawny kod.');
  expect(account.recover.wrong(0)).toBe('Niepoprawny kod. Zostało prób: 0.');
});

// Waiting times round up: 0 seconds still says 1 minute, and 3601, one second over an hour, says 2
// hours.
test.each([
  [null, 'Zbyt wiele błędnych PIN-ów. Spróbuj później.'],
  [0, 'Zbyt wiele błędnych PIN-ów. Spróbuj za 1 min.'],
  [3601, 'Zbyt wiele błędnych PIN-ów. Spróbuj za 2 h.'],
])('a PIN locked for %s seconds', (seconds, text) => {
  expect(account.login.locked(seconds)).toBe(text);
});
