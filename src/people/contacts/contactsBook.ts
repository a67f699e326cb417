import * as v from 'valibot';
import { finiteNumber, parserOf, readJson } from '@/api/parser';
import { type AvatarSnapshot, parseSnapshot } from '../avatars/avatarValue';

/*
 * The private contacts book: whom each account on this phone has saved. The server never sees it.
 */

const CONTACT_SOURCES = ['available', 'sponsor'] as const;
/** The list of people in which the member found somebody. */
export type ContactSource = (typeof CONTACT_SOURCES)[number];

export interface Contact {
  personId: string;
  source: ContactSource;
  /** The name and the tag that the list showed. */
  display: string;
  tag: string;
  /** The member's own name for the person, and what they want to remember. */
  label: string;
  note: string;
  addedAt: number;
  updatedAt: number;
  avatar?: AvatarSnapshot;
}

export const MAX_CONTACTS = 300;
export const MAX_DISPLAY_LENGTH = 120;
export const MAX_TAG_LENGTH = 8;
export const MAX_LABEL_LENGTH = 40;
export const MAX_NOTE_LENGTH = 500;

const PERSON_ID = /^[0-9a-f]{8}-[0-9a-f]{4}-[0-9a-f]{4}-[0-9a-f]{4}-[0-9a-f]{12}$/;

/** The one spelling of a person's id; null for what is none. */
export function canonicalPersonId(id: unknown): string | null {
  if (typeof id !== 'string') return null;
  const canonical = id.trim().toLowerCase();
  return PERSON_ID.test(canonical) ? canonical : null;
}

export type OwnWords = Pick<Contact, 'label' | 'note'>;

export function validateFields(typed: OwnWords): OwnWords | 'label-too-long' | 'note-too-long' {
  const label = typed.label.trim();
  const note = typed.note.trim();
  if (label.length > MAX_LABEL_LENGTH) return 'label-too-long';
  return note.length > MAX_NOTE_LENGTH ? 'note-too-long' : { label, note };
}

export const contactName = ({ label, display }: Contact) => label || display;

export function sortContacts(contacts: readonly Contact[]): Contact[] {
  const { compare } = new Intl.Collator('pl');
  return [...contacts].sort(
    (a, b) => compare(contactName(a), contactName(b)) || (a.personId < b.personId ? -1 : 1),
  );
}

const trimmed = (most: number) =>
  v.pipe(
    v.string(),
    v.maxLength(most),
    v.check((text) => text === text.trim()),
  );

const parseContact = parserOf<Contact>(() =>
  v.strictObject({
    personId: v.pipe(v.string(), v.regex(PERSON_ID)),
    source: v.picklist(CONTACT_SOURCES),
    display: v.pipe(v.string(), v.maxLength(MAX_DISPLAY_LENGTH)),
    tag: v.pipe(v.string(), v.maxLength(MAX_TAG_LENGTH)),
    label: trimmed(MAX_LABEL_LENGTH),
    note: trimmed(MAX_NOTE_LENGTH),
    addedAt: finiteNumber(),
    updatedAt: finiteNumber(),
    avatar: v.exactOptional(v.custom<AvatarSnapshot>((value) => parseSnapshot(value) !== null)),
  }),
);

/** Each account's entries, as they were stored. */
type ContactsBook = Record<string, unknown>;

const parseObject = parserOf<ContactsBook>(() =>
  v.custom<ContactsBook>(
    (value) => typeof value === 'object' && value !== null && !Array.isArray(value),
  ),
);

export const parseBook = (stored: string | null): ContactsBook =>
  readJson(stored, parseObject) ?? {};

export interface SavedContacts {
  contacts: Contact[];
  /** What this version of the app can't read. It is kept, for one that can. */
  rest: unknown[];
}

export function splitAccountContacts(stored: unknown): SavedContacts {
  const saved: SavedContacts = { contacts: [], rest: [] };
  const taken = new Set<string>();
  for (const entry of Array.isArray(stored) ? stored : []) {
    const contact = parseContact(entry);
    if (!contact || taken.has(contact.personId) || taken.size === MAX_CONTACTS) {
      saved.rest.push(entry);
    } else {
      taken.add(contact.personId);
      saved.contacts.push(contact);
    }
  }
  return saved;
}

export interface ContactSuggestion {
  contact: Contact;
  availableNow: boolean;
  /** Through which list to ask for the number. */
  provider: ContactSource;
}

/** Whom to call: first those who are there now. */
export function suggestions(
  contacts: readonly Contact[],
  people: readonly { personId: string }[],
): ContactSuggestion[] {
  const present = new Set(people.map(({ personId }) => canonicalPersonId(personId)));
  const all = sortContacts(contacts).map((contact): ContactSuggestion => {
    const availableNow = present.has(contact.personId);
    return { contact, availableNow, provider: availableNow ? 'available' : contact.source };
  });
  return [
    ...all.filter(({ availableNow }) => availableNow),
    ...all.filter(({ availableNow }) => !availableNow),
  ];
}
