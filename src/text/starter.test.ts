/*
 * Checks the starter texts that change with a count or a state, because Polish nouns change their
 * ending with both number and case.
 */
import { expect, test } from 'vitest';
import { starter } from './starter';

// One person and several take different words. The last column is also the text that gets stored,
// so a failure there matters for reminders already saved.
test.each([
  [1, '1 osoba', 'Zadzwoń do 1 osoby', 'Zadzwoń dziś do 1 osoby ze wspólnoty'],
  [2, '2 osoby', 'Zadzwoń do 2 osób', 'Zadzwoń dziś do 2 osób ze wspólnoty'],
  [3, '3 osoby', 'Zadzwoń do 3 osób', 'Zadzwoń dziś do 3 osób ze wspólnoty'],
])('asks for calls to %i people', (count, option, label, stored) => {
  expect(starter.startcall.personOption(count)).toBe(option);
  expect(starter.startcall.personLabel(count)).toBe(label);
  expect(starter.startcall.text(count)).toBe(stored);
});

// Covers both kinds of row, one with a finished schedule and one with a number of minutes.
test('says whether an item is on', () => {
  expect(starter.switchLabel('Poranna czytanka', 'codziennie o 8:00', true)).toBe(
    'Poranna czytanka, codziennie o 8:00, włączone',
  );
  expect(starter.switchLabelLead('Przed ulubionymi mitingami', 60, false)).toBe(
    'Przed ulubionymi mitingami, 60 minut wcześniej, wyłączone',
  );
});
