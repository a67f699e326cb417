import type { AvailablePerson } from '@/availability/records';
import { type Contact, type ContactSuggestion, suggestions } from '@/people/contacts/contactsBook';

/** The member's contacts. Only a list that is true at this moment moves somebody to the top. */
export function contactsToCall(
  contacts: readonly Contact[],
  available: readonly AvailablePerson[],
  isCurrent: boolean,
): ContactSuggestion[] {
  const found = suggestions(contacts, available);
  if (isCurrent) return found;
  return suggestions(contacts, []).flatMap(({ contact }) =>
    found.filter((suggestion) => suggestion.contact === contact),
  );
}

/** Nobody is listed twice. */
export function othersToCall(
  contacts: readonly Contact[],
  available: readonly AvailablePerson[],
): AvailablePerson[] {
  const known = new Set(contacts.map(({ personId }) => personId));
  return available.filter(({ personId }) => !known.has(personId.toLowerCase()));
}

/** The People tab has them all. */
export const MAX_AVAILABLE_ROWS = 10;

/** Whoever is in view keeps their place, and with it a number just read; others fill the rest. */
export function keepInView(
  shownIds: readonly string[],
  people: readonly AvailablePerson[],
): AvailablePerson[] {
  const staying = shownIds.flatMap((id) => people.filter(({ personId }) => personId === id));
  const others = people.filter((person) => !staying.includes(person));
  return [...staying, ...others].slice(0, MAX_AVAILABLE_ROWS);
}
