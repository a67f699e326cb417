/*
 * Checks how availability orders the contacts, that a contact isn't listed among the others as
 * well, and how rows keep their places when the list changes. People and contacts are made from
 * numbers, and the same number gives the same personId in both.
 */
import { expect, test } from 'vitest';
import type { AvailablePerson } from '@/availability/records';
import type { Contact } from '@/people/contacts/contactsBook';
import { contactsToCall, keepInView, othersToCall } from './whomToCall';

const idOf = (number: number) => `a0000000-0000-4000-8000-${String(number).padStart(12, '0')}`;
const available = (number: number): AvailablePerson => ({
  personId: idOf(number),
  display: `Osoba ${number}`,
  tag: '1000',
  kind: 'can_talk',
  expiresAt: 1,
});
const contact = (number: number, label: string): Contact => ({
  personId: idOf(number),
  source: 'sponsor',
  display: '',
  tag: '',
  label,
  note: '',
  addedAt: 1,
  updatedAt: 1,
});
const people = (...numbers: number[]) => numbers.map(available);

test('contacts come first while they can talk, as far as anybody knows', () => {
  const contacts = [contact(1, 'Ala'), contact(2, 'Ewa')];
  const labels = (isCurrent: boolean) =>
    contactsToCall(contacts, people(2, 3), isCurrent).map(
      ({ contact: { label }, provider }) => `${label} ${provider}`,
    );
  // Only Ewa, number 2, is available, so a current list puts her first. One that isn't current
  // leaves the contacts in their own order, yet she keeps the provider "available".
  expect(labels(true)).toEqual(['Ewa available', 'Ala sponsor']);
  expect(labels(false)).toEqual(['Ala sponsor', 'Ewa available']);
  expect(othersToCall(contacts, people(2, 3))).toEqual(people(3));
});

test('newcomers take only the places that others have left', () => {
  const first = keepInView([], people(1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11));
  expect(first).toHaveLength(10);
  const ids = first.map(({ personId }) => personId);
  // Number 3 has left, so nine of the ten stay and one place is free: 12 gets it as the first
  // newcomer, at the end although the list begins with it, and 13 gets none.
  const next = keepInView(ids, people(12, 1, 2, 13, 4, 5, 6, 7, 8, 9, 10));
  expect(next).toEqual(people(1, 2, 4, 5, 6, 7, 8, 9, 10, 12));
});
