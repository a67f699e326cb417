/*
 * Checks that null and 0 contacts leave the bare title, while 1 adds '(1)'.
 */
import { expect, test } from 'vitest';
import { contacts } from './contacts';

test.each([
  [null, 'Moje kontakty'],
  [0, 'Moje kontakty'],
  [1, 'Moje kontakty (1)'],
])('the entry with %s contacts', (count, text) => {
  expect(contacts.entry(count)).toBe(text);
});
