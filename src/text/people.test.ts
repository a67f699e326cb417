/*
 * Checks the count forms shown to signed-out visitors and the wording of an hour.
 */
import { expect, test } from 'vitest';
import { people } from './people';

test.each([
  [1, '1 osoba może teraz'],
  [2, '2 osoby mogą teraz'],
  [12, '12 osób może teraz'],
  [22, '22 osoby mogą teraz'],
])('%d people who can talk now', (count, start) => {
  // Without the `^`, the text for 22 would also satisfy the pattern for 2.
  expect(people.signedOut.count(count)).toMatch(new RegExp(`^${start}`));
});

test('an hour is not written in minutes', () => {
  expect(people.sheet.minutes(30)).toBe('30 minut');
  expect(people.sheet.minutes(60)).toBe('1 godzina');
});
