/*
 * Checks the sentence that is read out for a row of the reminder list.
 */
import { expect, test } from 'vitest';
import { reminders } from './reminders';

// An undefined and an empty target give the same text, with no dangling full stop after the time.
test.each([
  [undefined, 'Leki. Codziennie o 08:00. Najbliższe: jutro 08:00'],
  ['', 'Leki. Codziennie o 08:00. Najbliższe: jutro 08:00'],
  ['Otwiera: Zakładki', 'Leki. Codziennie o 08:00. Najbliższe: jutro 08:00. Otwiera: Zakładki'],
])('reads out a row that opens %j', (opens, text) => {
  const row = reminders.rowLabel('Leki', 'Codziennie o 08:00', 'Najbliższe: jutro 08:00', opens);
  expect(row).toBe(text);
});
