/*
 * Checks how saved contacts are ordered, suggested and read back from storage. The cases start
 * from one valid contact and change a field or two, so a failure points at the rule that broke.
 */
import { expect, test } from 'vitest';
import {
  type Contact,
  contactName,
  sortContacts,
  splitAccountContacts,
  suggestions,
} from './contactsBook';

/**
 * The last digit of the id tells contacts apart; it must be a single digit, or the id no longer
 * fits the pattern that parsing demands.
 */
const contact = (last: number, display: string, given: Partial<Contact> = {}): Contact => ({
  personId: `a0000000-0000-4000-8000-00000000000${last}`,
  source: 'sponsor',
  display,
  tag: '1000',
  label: '',
  note: '',
  addedAt: 1,
  updatedAt: 1,
  ...given,
});

test('contacts stand in the order of the Polish alphabet, by the member’s own names', () => {
  const saved = [
    contact(6, 'Żaneta'),
    contact(5, 'Zofia'),
    contact(4, 'Adam', { label: 'Marek' }),
    contact(3, 'Łucja'),
    contact(2, 'Lena'),
    contact(1, 'Lena'),
  ];
  expect(sortContacts(saved).map(contactName)).toEqual([
    'Lena',
    'Lena',
    'Łucja',
    'Marek',
    'Zofia',
    'Żaneta',
  ]);
  // Both Lenas compare as equal, so the lower id wins although it was saved later.
  expect(sortContacts(saved)[0]?.personId.at(-1)).toBe('1');
});

test('whoever is there now is suggested first', () => {
  const saved = [contact(1, 'Adam'), contact(2, 'Zofia')];
  // The id is in capitals here, and matches because suggestions brings listed ids to their one
  // spelling first.
  const people = [{ personId: saved[1]?.personId.toUpperCase() ?? '' }];
  expect(suggestions(saved, people)).toEqual([
    { contact: saved[1], availableNow: true, provider: 'available' },
    { contact: saved[0], availableNow: false, provider: 'sponsor' },
  ]);
});

test('an entry that is not quite a contact is kept aside', () => {
  const good = contact(1, 'Adam', { avatar: { kind: 'preset', preset: 'sun-c01' } });
  // The last entry is valid in itself, but its id is already taken by the first contact, so it
  // lands in rest as a duplicate.
  const spoilt = [
    { ...good, mood: 1 },
    { ...good, personId: good.personId.toUpperCase() },
    { ...good, label: 'a'.repeat(41) },
    { ...good, label: 'Sponsor ' },
    { ...good, addedAt: null },
    { ...good, avatar: null },
    { ...good, avatar: { kind: 'preset', preset: 'sun-c01', url: '/x' } },
    good,
  ];
  const { contacts, rest } = splitAccountContacts([good, ...spoilt]);
  expect(contacts).toEqual([good]);
  expect(rest).toEqual(spoilt);
});
