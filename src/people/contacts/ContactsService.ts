/*
 * Keeps the contacts of all accounts in one JSON book under a single key and tells listeners when
 * it has been stored. Changes to a person or an avatar go through the private write method, which
 * reads the book afresh, splits the account's entries into readable contacts and an unreadable
 * rest, and hands the work a callback that stores both. Work that finds nothing to change doesn't
 * call it, so nothing is written or announced. forgetAccount goes its own way, because write
 * refuses accounts that are marked as forgotten.
 */
import { clampUnits } from '@/frame/encoding/codePoints';
import { Listeners } from '@/frame/state/Listeners';
import type { KvStore } from '@/frame/storage/keyValueStore';
import { contactsBookKey } from '@/frame/storage/privateKeys';
import { privateQueueFor } from '@/frame/storage/privateWrites';
import { writePrivately } from '@/frame/storage/writePrivately';
import { pl } from '@/text/pl';
import {
  type AvatarSnapshot,
  type AvatarValue,
  sameSnapshot,
  snapshotOf,
} from '../avatars/avatarValue';
import {
  type Contact,
  type ContactSource,
  canonicalPersonId,
  MAX_CONTACTS,
  MAX_DISPLAY_LENGTH,
  MAX_TAG_LENGTH,
  type OwnWords,
  parseBook,
  type SavedContacts,
  sortContacts,
  splitAccountContacts,
  validateFields,
} from './contactsBook';

/**
 * Raw values from a list. Saving brings the id to its canonical form and trims and shortens the
 * texts.
 */
export interface ListedPerson {
  personId: string;
  display: string;
  tag: string;
  source: ContactSource;
  /** `undefined`: the list said nothing of an avatar, so the saved one stays. */
  avatar: AvatarValue;
}

/** "stale": the private data was cleared since, or the account is gone. */
type WriteFailure = 'stale' | 'clearing' | 'error';
export type ContactFailure =
  WriteFailure | 'invalid' | 'limit' | 'not-found' | 'label-too-long' | 'note-too-long';

type ContactResult = { kind: 'ok'; contact: Contact } | { kind: 'failed'; reason: ContactFailure };

const failed = (reason: ContactFailure): ContactResult => ({ kind: 'failed', reason });
const ok = (contact: Contact): ContactResult => ({ kind: 'ok', contact });

/** Stores the changed contacts of the account at work. */
type Write = (changed: SavedContacts) => Promise<void>;

/** The only writer of the contacts book. */
export class ContactsService {
  private readonly listeners = new Listeners();
  /** Accounts that were deleted: nothing of theirs is written any more. */
  private readonly forgotten = new Set<string>();

  constructor(
    private readonly store: KvStore,
    private readonly now: () => number,
  ) {}

  /**
   * Must stay below listeners, since field initialisers run from top to bottom.
   */
  readonly subscribe = this.listeners.add;

  /** In the order in which screens show them. Fails when the phone can't read. */
  async list(accountId: string | null): Promise<Contact[]> {
    if (accountId === null) return [];
    const { contacts } = await privateQueueFor(this.store).read(async () =>
      splitAccountContacts((await this.readBook())[accountId]),
    );
    // Sorting happens on reading only; in the book, a new contact is put after the other readable
    // ones.
    return sortContacts(contacts);
  }

  async save(accountId: string | null, person: ListedPerson): Promise<ContactResult> {
    const personId = canonicalPersonId(person.personId);
    if (accountId === null || !personId) return failed('invalid');
    // Cleaned before the comparison below, so extra spaces alone don't cause a write. A blank name
    // becomes the text for unnamed people.
    const listed = {
      personId,
      source: person.source,
      display: clampUnits(person.display.trim(), MAX_DISPLAY_LENGTH) || pl.contacts.unnamed,
      tag: clampUnits(person.tag.trim(), MAX_TAG_LENGTH),
    };
    return this.change(accountId, async ({ contacts, rest }, write) => {
      const saved = contacts.find((contact) => contact.personId === personId);
      // Undefined keeps the saved avatar, while null replaces it with none.
      const avatar = person.avatar === undefined ? saved?.avatar : snapshotOf(person.avatar);
      if (saved && isSameListing(saved, listed) && sameSnapshot(saved.avatar, avatar)) {
        return ok(saved);
      }
      // Counts readable contacts only and stops new people only, so a full book still takes
      // changes to those in it.
      if (!saved && contacts.length >= MAX_CONTACTS) return failed('limit');

      const now = this.now();
      const isNew = { label: '', note: '', addedAt: now };
      // Later spreads win: saved words and addedAt beat the empty defaults, and the new listing
      // beats the saved one. Someone saved at 1 and again at 2 keeps addedAt 1 and gets updatedAt
      // 2.
      const contact = withAvatar({ ...isNew, ...saved, ...listed, updatedAt: now }, avatar);
      await write({ contacts: saved ? replaced(contacts, contact) : [...contacts, contact], rest });
      return ok(contact);
    });
  }

  async update(accountId: string | null, id: string, typed: OwnWords): Promise<ContactResult> {
    const personId = canonicalPersonId(id);
    if (accountId === null || !personId) return failed('not-found');
    const words = validateFields(typed);
    // A string is the reason for a refusal; otherwise these are the words to store.
    if (typeof words === 'string') return failed(words);
    return this.change(accountId, async ({ contacts, rest }, write) => {
      const saved = contacts.find((contact) => contact.personId === personId);
      if (!saved) return failed('not-found');
      // Compares the checked words, so a label of " " on a contact without one changes nothing.
      if (saved.label === words.label && saved.note === words.note) return ok(saved);
      const contact = { ...saved, ...words, updatedAt: this.now() };
      await write({ contacts: replaced(contacts, contact), rest });
      return ok(contact);
    });
  }

  /** True also when there was nothing to remove. */
  async remove(accountId: string | null, id: string): Promise<true | WriteFailure> {
    const personId = canonicalPersonId(id);
    if (accountId === null || !personId) return true;
    const result = await this.write(accountId, async (saved, write) => {
      const contacts = saved.contacts.filter((contact) => contact.personId !== personId);
      // Unreadable entries of this person have to go as well, or the person would remain in the
      // book after a removal that reported success.
      const rest = saved.rest.filter((entry) => personIn(entry) !== personId);
      const wasThere = contacts.length < saved.contacts.length || rest.length < saved.rest.length;
      if (wasThere) await write({ contacts, rest });
    });
    return result.kind === 'ok' ? true : result.kind;
  }

  /** Brings the avatars of saved people up to date with a list that has just been loaded. */
  async refreshAvatars(
    accountId: string | null,
    people: readonly { personId: string; avatar?: AvatarValue }[],
  ): Promise<void> {
    // People without a known avatar are left out. For the others the value may be empty, meaning
    // that the avatar is to be removed.
    const shown = new Map(
      people
        .filter(({ avatar }) => avatar !== undefined)
        .map(({ personId, avatar }) => [canonicalPersonId(personId), snapshotOf(avatar)]),
    );
    if (accountId === null || shown.size === 0) return;
    await this.write(accountId, async ({ contacts, rest }, write) => {
      const refreshed = contacts.map((contact) => {
        const avatar = shown.get(contact.personId);
        // has() is needed because get() can't tell a person the list didn't mention from one shown
        // without an avatar.
        const isCurrent = !shown.has(contact.personId) || sameSnapshot(contact.avatar, avatar);
        return isCurrent ? contact : withAvatar(contact, avatar);
      });
      // Contacts that are current were returned as the same objects, so a differing reference
      // means a change. updatedAt is left alone, as the member changed nothing.
      if (refreshed.some((contact, index) => contact !== contacts[index])) {
        await write({ contacts: refreshed, rest });
      }
    });
  }

  /** For an account that was deleted. Fails when its contacts could not be removed. */
  async forgetAccount(accountId: string): Promise<void> {
    // Marked before queueing, so saves still waiting for their turn find the mark and end as
    // stale. The mark stays even if the removal below fails.
    this.forgotten.add(accountId);
    await privateQueueFor(this.store).run(async () => {
      const { [accountId]: deleted, ...others } = await this.readBook();
      if (deleted !== undefined) await this.storeBook(others);
    });
  }

  private async change(
    accountId: string,
    work: (saved: SavedContacts, write: Write) => Promise<ContactResult>,
  ): Promise<ContactResult> {
    const result = await this.write(accountId, work);
    return result.kind === 'ok' ? result.value : failed(result.kind);
  }

  private async write<Value>(
    accountId: string,
    work: (saved: SavedContacts, write: Write) => Promise<Value>,
  ): Promise<{ kind: 'ok'; value: Value } | { kind: WriteFailure }> {
    const result = await writePrivately(this.store, async () => {
      // Checked inside the queued work, not before it, because the account may be forgotten while
      // the work waits. The null turns into "stale" below.
      if (this.forgotten.has(accountId)) return null;
      // Other accounts' values are carried over as they are, even those that make no sense here.
      const { [accountId]: own, ...others } = await this.readBook();
      const write: Write = ({ contacts, rest }) => {
        // Readable contacts come first, then the rest. With neither left, the account's key is
        // dropped.
        const entries = [...contacts, ...rest];
        return this.storeBook(entries.length > 0 ? { ...others, [accountId]: entries } : others);
      };
      // Wrapped in an object, so that work returning undefined, as in remove, isn't taken for the
      // null of a forgotten account.
      return { value: await work(splitAccountContacts(own), write) };
    });
    if (result.kind !== 'ok') return result;
    return result.value ? { kind: 'ok', value: result.value.value } : { kind: 'stale' };
  }

  private async readBook() {
    return parseBook(await this.store.get(contactsBookKey()));
  }

  private async storeBook(book: Record<string, unknown>) {
    // Listeners are called only after the store has finished; if it fails, the error passes on and
    // they hear nothing.
    await this.store.set(contactsBookKey(), JSON.stringify(book));
    this.listeners.call();
  }
}

const isSameListing = (
  a: Pick<Contact, 'source' | 'display' | 'tag'>,
  b: Pick<Contact, 'source' | 'display' | 'tag'>,
) => a.source === b.source && a.display === b.display && a.tag === b.tag;

const replaced = (contacts: Contact[], contact: Contact) =>
  contacts.map((other) => (other.personId === contact.personId ? contact : other));

/**
 * Takes out the old avatar first, so without a new one the contact has no avatar property at all.
 */
function withAvatar({ avatar: _, ...contact }: Contact, avatar?: AvatarSnapshot): Contact {
  return avatar ? { ...contact, avatar } : contact;
}

/**
 * An entry of the rest can be anything: null is caught by the optional chaining, and a number such
 * as 5 simply has no personId.
 */
const personIn = (entry: unknown) =>
  canonicalPersonId((entry as { personId?: unknown } | null)?.personId);
