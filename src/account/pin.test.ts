/*
 * Checks which PINs are refused and why. Full-width digits and a trailing newline are format
 * problems.
 */
import { expect, it } from 'vitest';
import { pinProblem } from './pin';

it.each([
  ['format', ['123', '1234567', '12a4', '12 4', '2741\n', '１２３４']],
  ['trivial', ['2580', '1590', '0000', '555555', '8901', '1098', '4747', '474747', '385385']],
  [null, ['2741', '2471', '3579', '47474', '4774', '274193']],
])('finds the problem %s', (problem, pins) => {
  // Pairing each result with its PIN makes a failure name the PIN.
  for (const pin of pins) expect([pin, pinProblem(pin)]).toEqual([pin, problem]);
});
