import { pl } from '@/text/pl';
import type { Contact } from './contactsBook';

const tagged = ({ display, tag }: Contact) => `${display} ${pl.contacts.tag(tag)}`;

/** How the list showed the person, and which list that was. */
export const listingOf = (contact: Contact) =>
  `${tagged(contact)} - ${pl.contacts.source[contact.source]}`;

export const spokenListing = (contact: Contact) => [
  tagged(contact),
  pl.contacts.source[contact.source],
];
