/*
 * Checks which failure mapError makes of a status and a code, above all which of the two wins when
 * they disagree.
 */
import { expect, it } from 'vitest';
import { mapError } from './accountFailure';

// The last row uses a name that plain objects inherit, so it fails if the lookup accepts more than
// the table's own keys.
it.each([
  [503, 'pin_wrong', { kind: 'network' }],
  [429, 'pin_wrong', { kind: 'rate-limited', retryAfterSeconds: 9 }],
  [423, 'http_423', { kind: 'pin-locked', retryAfterSeconds: 9 }],
  [400, 'pin_locked', { kind: 'pin-locked', retryAfterSeconds: 9 }],
  [403, 'pin_wrong', { kind: 'wrong-pin', attemptsLeft: 2 }],
  [409, 'recovery_code_wrong', { kind: 'wrong-code', attemptsLeft: 2 }],
  [404, 'not_verified', { kind: 'not-verified' }],
  [404, 'http_404', { kind: 'unavailable' }],
  [409, 'constructor', { kind: 'error' }],
])('reads %i %s', (status, code, failure) => {
  expect(mapError({ kind: 'error', status, code, retryAfterSeconds: 9, attemptsLeft: 2 })).toEqual(
    failure,
  );
});
