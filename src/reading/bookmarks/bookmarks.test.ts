/*
 * Runs the real BookmarksService over a store in memory, with a clock that stands at 9. The tests
 * compare what list gives with the raw records left in the store, since the two differ in order
 * and in the records they hold. Later tests set the store's rows and failures directly to bring
 * about a clear or an unreadable list.
 */
import { expect, test, vi } from 'vitest';
import { bookmarksKey, privateClearingKey } from '@/frame/storage/privateKeys';
import { bumpGeneration, setClearingActive } from '@/frame/storage/privateWrites';
import { memoryStore } from '@/frame/testing/memoryStore';
import { BookmarksService } from './BookmarksService';
import type { BookmarkTarget } from './bookmarks';

// The store and the clock are passed in, so empty modules will do for the device's own.
vi.mock('@/device/clock', () => ({ clock: {} }));
vi.mock('@/device/database', () => ({}));

const article = (articleId: number): BookmarkTarget => ({ kind: 'article', articleId });
const reading = (mmdd: string): BookmarkTarget => ({
  kind: 'reading',
  sourceSlug: 'poranek',
  mmdd,
});

function bookmarksOver(records: unknown) {
  const store = memoryStore({ [bookmarksKey()]: JSON.stringify(records) });
  const service = new BookmarksService(store, () => 9);
  // Parses the rows anew at each call, so it shows the state at that moment.
  const stored = () => JSON.parse(store.rows[bookmarksKey()] ?? '');
  return { store, service, stored };
}

test('the newest bookmark comes first, and one removed and added again is the newest', async () => {
  // A stored value that isn't a list counts as no bookmarks, and the first addition replaces it.
  const { service, stored } = bookmarksOver('not a list');
  for (const target of [article(5), reading('0229'), article(7)]) {
    expect(await service.add(target)).toBe('ok');
  }
  // Already saved, so it keeps its place; article 5 is really removed and moves to the end. The
  // stored order goes from 5, 0229, 7 to 0229, 7, 5.
  await service.add(article(7));
  await service.remove(article(5));
  await service.add(article(5));
  expect(await service.list()).toEqual({
    kind: 'ok',
    data: [article(5), article(7), reading('0229')].map((target) => ({ ...target, addedAt: 9 })),
  });
  expect(stored()).toEqual([
    { ...reading('0229'), addedAt: 9 },
    { articleId: 7, addedAt: 9 },
    { articleId: 5, addedAt: 9 },
  ]);
});

test('records of another version of the app are neither shown nor lost', async () => {
  // Each has one flaw: an id of 0, no time, an unknown kind, 30 February, a capital letter in the
  // slug.
  const foreign = [
    { articleId: 0, addedAt: 1 },
    { articleId: 4 },
    { kind: 'film', articleId: 4, addedAt: 1 },
    { ...reading('0230'), addedAt: 1 },
    { ...reading('0301'), sourceSlug: 'Poranek', addedAt: 1 },
  ];
  // A second record of article 5 is kept but not shown: the first one counts.
  const twice = { articleId: 5, addedAt: 2 };
  const known = { kind: 'article', articleId: 5, addedAt: 1, note: 'later' };
  const { service, stored } = bookmarksOver([foreign[0], known, ...foreign.slice(1), twice]);
  expect(await service.list()).toMatchObject({ data: [{ articleId: 5, addedAt: 1 }] });
  await service.add(article(6));
  // Known records come first, then the new one, then the rest in their old order. The extra note
  // of the known record survives.
  expect(stored()).toEqual([known, { articleId: 6, addedAt: 9 }, ...foreign, twice]);
  await service.remove(article(5));
  // Both records of article 5 are gone, the hidden one too.
  expect(stored()).toEqual([{ articleId: 6, addedAt: 9 }, ...foreign]);
});

test('there is a limit to new bookmarks only', async () => {
  // All 201 are still read: the limit stops additions and doesn't cut a longer list.
  const full = Array.from({ length: 201 }, (_, index) => ({ articleId: index + 1, addedAt: 1 }));
  const { service } = bookmarksOver(full);
  expect(await service.add(article(300))).toBe('limit');
  // Saved already, so the limit isn't reached.
  expect(await service.add(article(200))).toBe('ok');
  await service.remove(article(1));
  expect(await service.list()).toMatchObject({ data: { length: 200, 0: { articleId: 201 } } });
});

test('what could never be read again is refused', async () => {
  const { service, stored } = bookmarksOver([]);
  expect(await service.add(article(0))).toBe('error');
  // There is no month 13, so no record is made and nothing is written.
  expect(await service.add(reading('1301'))).toBe('error');
  expect(stored()).toEqual([]);
});

test('nothing is written around a clear, or over bookmarks that cannot be read', async () => {
  const { store, service, stored } = bookmarksOver([]);
  // Not awaited yet: the generation must change while this addition is still under way for it to
  // come back as "stale".
  const pressedBefore = service.add(article(1));
  await bumpGeneration(store);
  setClearingActive(store, false);
  expect(await pressedBefore).toBe('stale');
  store.rows[privateClearingKey()] = '1';
  expect(await service.add(article(1))).toBe('clearing');
  store.rows[privateClearingKey()] = '0';
  // The failed read ends the change before its write, so the stored list stays as it was.
  store.failing.get = true;
  expect(await service.add(article(1))).toBe('error');
  expect(await service.list()).toEqual({ kind: 'error' });
  expect(stored()).toEqual([]);
});
