/*
 * Checks the spoken row of a workshop, where the cancellation must be heard before the details.
 */
import { expect, test } from 'vitest';
import { workshops } from './workshops';

test('a cancelled workshop is announced as cancelled first', () => {
  const row = (cancelled: boolean) =>
    workshops.rowA11y('Zjazd', '8-10 maja 2026', 'online', 'Grupa Świt', cancelled);
  expect(row(false)).toBe('Zjazd. 8-10 maja 2026. online. Grupa Świt');
  expect(row(true)).toBe('Odwołany. Zjazd. 8-10 maja 2026. online. Grupa Świt');
});
