/*
 * Runs ContactsService on a store in memory with a clock that the tests set. Besides the returned
 * results, the tests read the raw JSON of the book, because entries that the service can't read
 * don't appear in its lists. beforeEach makes a new store and service, so neither saved people nor
 * forgotten accounts pass from one test to the next.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { contactsBookKey, privateClearingKey } from '@/frame/storage/privateKeys';
import { bumpGeneration, setClearingActive } from '@/frame/storage/privateWrites';
import { memoryStore } from '@/frame/testing/memoryStore';
import { ContactsService, type ListedPerson } from './ContactsService';
import { MAX_CONTACTS } from './contactsBook';

// The tests hand the service a store in memory, so the device's database module is replaced by an
// empty one.
vi.mock('@/device/database', () => ({}));

/**
 * Pads to twelve digits: 7 gives an id that ends in 000000000007.
 */
const idOf = (number: number) => `a0000000-0000-4000-8000-${String(number).padStart(12, '0')}`;

/**
 * An undefined avatar stands for a list that said nothing of one.
 */
const person = (number: number, given: Partial<ListedPerson> = {}): ListedPerson => ({
  personId: idOf(number),
  display: `Osoba ${number}`,
  tag: '1000',
  source: 'available',
  avatar: undefined,
  ...given,
});

let store: ReturnType<typeof memoryStore>;
let contacts: ContactsService;
/**
 * The service reads this through a closure, so a test can move time on after the service was made.
 */
let now = 0;

const book = () => JSON.parse(store.rows[contactsBookKey()] ?? 'null');

beforeEach(() => {
  now = 1;
  store = memoryStore();
  contacts = new ContactsService(store, () => now);
});

test('a person saved again from the other list keeps the member’s words and their place', async () => {
  await contacts.save('anna', person(1, { avatar: { kind: 'preset', preset: 'sun-c01' } }));
  await contacts.save('anna', person(2));
  // The id in capitals must still find the person.
  await contacts.update('anna', idOf(1).toUpperCase(), { label: ' Sponsor ', note: ' a\nb ' });
  now = 2;
  await contacts.save('anna', person(1, { source: 'sponsor', display: ' Ala ', tag: '123456789' }));
  // The second save changed source, name and tag, with the tag cut from nine characters to eight.
  // Its avatar was undefined, so the first one stayed, as did addedAt and the first place.
  expect(book().anna).toEqual([
    {
      personId: idOf(1),
      source: 'sponsor',
      display: 'Ala',
      tag: '12345678',
      label: 'Sponsor',
      note: 'a\nb',
      addedAt: 1,
      updatedAt: 2,
      avatar: { kind: 'preset', preset: 'sun-c01' },
    },
    expect.objectContaining({ personId: idOf(2) }),
  ]);
  // Null, unlike undefined, says that there is no avatar, so the saved one goes.
  await contacts.save('anna', person(1, { source: 'sponsor', display: 'Ala', avatar: null }));
  expect(book().anna[0]).not.toHaveProperty('avatar');
});

test('names are never empty, nor end in half an emoji', async () => {
  await contacts.save('anna', person(1, { display: '  ' }));
  // The emoji takes two UTF-16 units, which makes 121 in all. The cut drops it whole and leaves
  // the 119 letters.
  await contacts.save('anna', person(2, { display: `${'a'.repeat(119)}👍` }));
  expect((await contacts.list('anna')).map(({ display }) => display)).toEqual([
    'a'.repeat(119),
    'Osoba bez nazwy',
  ]);
});

test('what changes nothing is not written', async () => {
  await contacts.save('anna', person(1));
  const listener = vi.fn();
  contacts.subscribe(listener);
  now = 2;
  expect(await contacts.save('anna', person(1))).toMatchObject({ contact: { updatedAt: 1 } });
  await contacts.update('anna', idOf(1), { label: ' ', note: '' });
  // Neither entry counts: a null avatar matches a contact without one, and person(9) has an
  // undefined avatar.
  await contacts.refreshAvatars('anna', [{ personId: idOf(1), avatar: null }, person(9)]);
  expect(await contacts.remove('anna', idOf(2))).toBe(true);
  expect(listener).not.toHaveBeenCalled();
});

test('a list brings saved avatars up to date and nothing else', async () => {
  await contacts.save('anna', person(1));
  now = 2;
  const avatar = { kind: 'photo', url: '/x', sha256: 'ab'.repeat(32) } as const;
  // The avatar changes but updatedAt stays 1, although the clock stands at 2.
  await contacts.refreshAvatars('anna', [{ personId: idOf(1), avatar }]);
  expect(book().anna).toMatchObject([
    { updatedAt: 1, avatar: { kind: 'photo', sha256: avatar.sha256 } },
  ]);
});

test('entries that can’t be read outlast every change but the removal of their person', async () => {
  // The first entry has an id but lacks a contact's fields, 5 has no id at all, and marek's value
  // isn't an array.
  const newer = { personId: idOf(7), mood: 'a field of a newer app' };
  const others = { sort: 'not even a list' };
  store.rows[contactsBookKey()] = JSON.stringify({ anna: [newer, 5], marek: others });
  await contacts.save('anna', person(1));
  expect(await contacts.list('anna')).toHaveLength(1);
  expect(book()).toEqual({
    anna: [expect.objectContaining({ personId: idOf(1) }), newer, 5],
    marek: others,
  });
  // An unreadable entry can still be removed by its personId. The 5 belongs to nobody, so it stays
  // and keeps anna's key in the book.
  await contacts.remove('anna', idOf(7));
  await contacts.remove('anna', idOf(1));
  expect(book()).toEqual({ anna: [5], marek: others });
});

test('a book that makes no sense is begun anew', async () => {
  store.rows[contactsBookKey()] = '[1';
  expect(await contacts.list('anna')).toEqual([]);
  await contacts.save('anna', person(1));
  await contacts.remove('anna', idOf(1));
  // With the last entry gone, the account's key goes too.
  expect(book()).toEqual({});
});

test('each refusal tells its reason', async () => {
  const reason = (value: string) => ({ kind: 'failed', reason: value });
  const words = { label: '', note: '' };
  expect(await contacts.save(null, person(1))).toEqual(reason('invalid'));
  expect(await contacts.save('anna', person(1, { personId: 'x' }))).toEqual(reason('invalid'));
  expect(await contacts.update('anna', idOf(1), words)).toEqual(reason('not-found'));
  // Both texts are too long, and the label's reason comes first.
  const tooLong = { label: 'a'.repeat(41), note: 'a'.repeat(501) };
  expect(await contacts.update('anna', idOf(1), tooLong)).toEqual(reason('label-too-long'));
  expect(await contacts.update('anna', idOf(1), { ...tooLong, label: '' })).toEqual(
    reason('note-too-long'),
  );
  // The first round is a new save and fills the book to its limit.
  for (let number = 1; number <= MAX_CONTACTS; number += 1) {
    await contacts.save('anna', person(number));
  }
  expect(await contacts.save('anna', person(301))).toEqual(reason('limit'));
  // Person 300 is saved already, so the limit doesn't stop the new tag.
  expect(await contacts.save('anna', person(300, { tag: '2' }))).toMatchObject({ kind: 'ok' });
  store.failing.set = true;
  expect(await contacts.save('anna', person(300, { tag: '3' }))).toEqual(reason('error'));
  expect(await contacts.remove('anna', idOf(1))).toBe('error');
});

test('nothing comes back after a clear of the private data', async () => {
  await contacts.save('anna', person(1));
  const generation = bumpGeneration(store);
  // Started before the bump has been awaited and settled after clearing is switched off, this save
  // is still refused.
  const late = contacts.save('anna', person(2));
  await generation;
  setClearingActive(store, false);
  expect(await late).toEqual({ kind: 'failed', reason: 'stale' });
  store.rows[privateClearingKey()] = '1';
  expect(await contacts.remove('anna', idOf(1))).toBe('clearing');
});

test('a deleted account is forgotten for good, and nobody else', async () => {
  await contacts.save('anna', person(1));
  await contacts.save('marek', person(1));
  // Not awaited: forgetAccount marks the account before this save gets to its check.
  const waiting = contacts.save('anna', person(2));
  await contacts.forgetAccount('anna');
  expect(await waiting).toEqual({ kind: 'failed', reason: 'stale' });
  expect(await contacts.save('anna', person(3))).toEqual({ kind: 'failed', reason: 'stale' });
  expect(Object.keys(book())).toEqual(['marek']);
});
