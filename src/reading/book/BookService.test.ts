/*
 * Exercises BookService against an in-memory store, a mocked server and a clock that the tests
 * move by hand. Most checks go through chapterView, so they state what a reader would see, and
 * through the stored row, so they also state what stays on the phone. The identity, verification
 * and time are module variables that the service reads through functions; a test changes them in
 * the middle of a call to play out a race. Each test starts from the state set in beforeEach.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { AccountIdentity, AccountVerification } from '@/account/accountViews';
import { protectedContentKey } from '@/frame/storage/privateKeys';
import { bumpGeneration, setClearingActive } from '@/frame/storage/privateWrites';
import { memoryStore } from '@/frame/testing/memoryStore';
import type { ContentSet } from '../materials/contentSet';
import { BookService } from './BookService';
import type { BookApi } from './bookApi';
import { chapterView } from './bookState';
import type { ProtectedSet } from './chapters';
import { PUBLIC_SYNC_INTERVAL_MS } from './TableOfContents';

// The device modules are replaced by empty objects. The service gets both of its clocks through
// the options, so nothing reads the empty one.
vi.mock('@/device/clock', () => ({ clock: {} }));
vi.mock('@/device/database', () => ({}));

const SLUG = 'ksiazka';
const source = {
  id: 1,
  name: 'Zeszyty',
  link: 'https://example.org',
  rights_owner: 'Grupa',
  mode: 'full' as const,
  audio_allowed: true,
};

const chapter = (id: number, title: string) => ({
  id,
  category_id: 1,
  source_id: 1,
  fellowship: null,
  slug: `rozdzial-${id}`,
  order: id,
  title,
  link: 'https://example.org/r',
});

const category = (changes = {}) => ({
  id: 1,
  slug: SLUG,
  name: 'Książka',
  order: 1,
  requires_account: true,
  ...changes,
});

/** The public table of contents. */
const publicSet = (title: string, changes = {}): ContentSet => ({
  categories: [category(changes)],
  sources: [source],
  articles: [],
  protected_articles: [chapter(7, title)],
});

/**
 * Matches publicSet when both are given the same title. Different titles stand for a download and
 * a table of contents that have drifted apart.
 */
const download = (title: string): ProtectedSet => ({
  category: category(),
  sources: [source],
  articles: [{ ...chapter(7, title), summary: '', body: `O tym, czym jest ${title}` }],
});

let now: number;
let identity: AccountIdentity;
let verification: AccountVerification;
let store: ReturnType<typeof memoryStore>;
const server = vi.fn<BookApi['protectedSet']>();
const forgotten = vi.fn();

/**
 * The tag is the title in double quotes, so serving('Start') hands out the tag "Start", which a
 * later request must send back.
 */
const serving = (title: string) =>
  server.mockImplementation(async () => ({
    kind: 'ok',
    data: { set: download(title), etag: `"${title}"` },
  }));
const refusing = (status: number, retryAfterSeconds: number | null = null) =>
  server.mockImplementation(async () => ({
    kind: 'error',
    status,
    code: '',
    retryAfterSeconds,
    attemptsLeft: null,
  }));

/**
 * A second book over the same store plays the part of a restarted app: its memory is empty, but
 * the stored row is still there.
 */
const createBook = () =>
  new BookService({
    store,
    api: { protectedSet: server },
    // Runs the request at once with a fixed token, which the expectations on the server then look
    // for.
    call: (request) => request('access'),
    identity: () => identity,
    verification: () => verification,
    onForgotten: forgotten,
    // Both clocks read the same variable, so moving it shifts the throttles and the fetch times
    // together.
    monotonicNow: () => now,
    now: () => now,
  });

/**
 * Gives the chapter's title when it can be read, and otherwise the kind of view shown in its
 * place.
 */
const viewOf = (book: BookService, requiresVerification = false) => {
  const view = chapterView(book.getSnapshot(), identity, SLUG, 7, {
    requiresVerification,
    verification,
  });
  return view.kind === 'ready' ? view.article.title : view.kind;
};
/**
 * A row that was never written and one that was emptied both count as an empty string.
 */
const stored = () => store.rows[protectedContentKey()] ?? '';

beforeEach(() => {
  now = 0;
  identity = { kind: 'known', accountId: 'anna' };
  verification = 'unknown';
  store = memoryStore();
  server.mockReset();
  forgotten.mockReset();
});

test('chapters stay on the phone, and are asked about by their tag', async () => {
  serving('Start');
  await createBook().open(SLUG, publicSet('Start'));
  // With the network gone, the title can come only from the store. The failed request must not
  // hide the copy, and must have carried its tag.
  server.mockImplementation(async () => ({ kind: 'network' }));
  const book = createBook();
  await book.open(SLUG, publicSet('Start'));
  expect(viewOf(book)).toBe('Start');
  expect(server).toHaveBeenLastCalledWith('access', SLUG, '"Start"');
});

test('nobody else ever sees them', async () => {
  serving('Start');
  const book = createBook();
  await book.open(SLUG, publicSet('Start'));
  identity = { kind: 'known', accountId: 'marek' };
  // The first book still holds anna's chapters in memory here, so it is the view that has to
  // refuse them to marek.
  expect(viewOf(book)).not.toBe('Start');
  const next = createBook();
  server.mockImplementation(async () => ({ kind: 'network' }));
  await next.open(SLUG, publicSet('Start'));
  expect(viewOf(next)).toBe('offline');
  // Loading for marek also deletes the row that belonged to anna.
  expect(stored()).toBe('');
});

test('signing out leaves nothing, whatever is still on its way', async () => {
  serving('Start');
  const book = createBook();
  await book.open(SLUG, publicSet('Start'));
  // Moves past the wait that follows a successful download, because the refresh below is not
  // forced.
  now = 1e6;
  // The member signs out while the request is running, and the server then answers with perfectly
  // good chapters.
  server.mockImplementation(async () => {
    identity = { kind: 'signed-out' };
    book.onSignedOut();
    return { kind: 'ok', data: { set: download('Start'), etag: null } };
  });
  await book.refresh(SLUG);
  expect(book.getSnapshot().categories.size).toBe(0);
  expect(forgotten).toHaveBeenCalled();
  // Signing out clears the memory at once but queues the deletion from the store without waiting
  // for it, hence the polling.
  await vi.waitFor(() => expect(stored()).toBe(''));
});

test('a clear of the private data takes the chapters from memory too', async () => {
  serving('Start');
  const book = createBook();
  await book.open(SLUG, publicSet('Start'));
  // The service listens for the bump of its store and forgets everything, without being called
  // directly.
  await bumpGeneration(store);
  expect(viewOf(book)).toBe('loading');
  setClearingActive(store, false);
});

test('a changed table of contents drops the old chapters and brings the new ones', async () => {
  serving('Start');
  const book = createBook();
  await book.open(SLUG, publicSet('Start'));
  serving('Początek');
  await book.reconcile(publicSet('Początek'));
  expect(stored()).toBe('');
  // Records the view at each notification, to prove that the old title does not flash up between
  // the drop and the new download.
  const seen: string[] = [];
  book.subscribe(() => seen.push(viewOf(book)));
  await book.open(SLUG, publicSet('Początek'));
  // No tag is sent, because the copy it belonged to is gone.
  expect(server).toHaveBeenLastCalledWith('access', SLUG, null);
  expect(new Set(seen)).toEqual(new Set(['loading', 'Początek']));
});

test('a copy dropped while the server compares it is fetched whole', async () => {
  serving('Start');
  const book = createBook();
  await book.open(SLUG, publicSet('Start'));
  // The request with a tag loses its copy while under way and is answered with 304, which is then
  // of no use. Only the second request, without a tag, brings the whole set.
  server.mockImplementation(async (_, __, etag) => {
    if (etag === null) {
      return { kind: 'ok', data: { set: download('Początek'), etag: null } };
    }
    await book.reconcile(publicSet('Początek'));
    return { kind: 'error', status: 304, code: '', retryAfterSeconds: null, attemptsLeft: null };
  });
  await book.refresh(SLUG, { force: true });
  expect(viewOf(book)).toBe('Początek');
});

test('chapters newer than the table of contents have it fetched, but not again and again', async () => {
  serving('Początek');
  const book = createBook();
  // Fetching the table of contents makes it list the new title, so the second try of the same
  // download is accepted.
  const refreshed = vi.fn(async () => book.reconcile(publicSet('Początek')));
  book.setPublicRefresher(refreshed);
  await book.open(SLUG, publicSet('Start'));
  expect(viewOf(book)).toBe('Początek');

  // This title is not listed, and the clock has not moved since the last fetch of the contents.
  // The download is refused without another fetch, and the older copy stays in view.
  serving('Jeszcze inny');
  await book.refresh(SLUG, { force: true });
  expect(refreshed).toHaveBeenCalledTimes(1);
  expect(viewOf(book)).toBe('Początek');
  now = PUBLIC_SYNC_INTERVAL_MS;
  await book.refresh(SLUG, { force: true });
  expect(refreshed).toHaveBeenCalledTimes(2);
});

test('each failure says what it is, and holds back only what nobody asked for', async () => {
  const book = createBook();
  // Each row holds the server's answer, the view it leads to and the wait in milliseconds. A 304
  // without a copy counts as a failure. The 7200 seconds of the last row would be 7,200,000 ms,
  // but the wait ends after 3,600,000.
  const outcomes: [() => unknown, string, number][] = [
    [() => server.mockImplementation(async () => ({ kind: 'network' })), 'offline', 30_000],
    [() => refusing(500), 'unavailable', 30_000],
    [() => refusing(304), 'unavailable', 30_000],
    [() => refusing(429, 7200), 'unavailable', 3_600_000],
  ];
  for (const [answer, view, wait] of outcomes) {
    answer();
    await book.refresh(SLUG, { force: true });
    expect(viewOf(book)).toBe(view);
    const calls = server.mock.calls.length;
    // One millisecond before the end of the wait an unforced refresh sends nothing, and at its end
    // it sends exactly one request.
    now += wait - 1;
    await book.refresh(SLUG);
    expect(server).toHaveBeenCalledTimes(calls);
    now += 1;
    await book.refresh(SLUG);
    expect(server).toHaveBeenCalledTimes(calls + 1);
  }
  refusing(404);
  await book.refresh(SLUG, { force: true });
  // The same refusal reads differently where verification is required and the member's state is
  // unknown.
  expect([viewOf(book), viewOf(book, true)]).toEqual(['missing', 'verification']);
});

test('whoever turns out not to be verified keeps nothing that asks for it', async () => {
  const set = publicSet('Start', { requires_verification: true });
  serving('Start');
  const book = createBook();
  await book.open(SLUG, set);
  expect(viewOf(book, true)).toBe('Start');
  verification = 'not-verified';
  // The loss of verification clears both memory and store, and afterwards even a forced refresh
  // does not reach the server.
  await book.onAccountChanged();
  expect([viewOf(book, true), stored()]).toEqual(['verification', '']);
  await book.refresh(SLUG, { force: true });
  expect(server).toHaveBeenCalledTimes(1);
});

test('no chapter stays behind whose reader lost the right to it while it was being written', async () => {
  const book = createBook();
  serving('Start');
  // The first write goes through, and the right to read is lost before it returns. The service has
  // to notice this after writing and take the chapter out again.
  vi.spyOn(store, 'set').mockImplementationOnce(async (key, value) => {
    store.rows[key] = value;
    verification = 'not-verified';
    await book.onAccountChanged();
  });
  await book.open(SLUG, publicSet('Start', { requires_verification: true }));
  expect([viewOf(book, true), stored()]).toEqual(['verification', '']);
});

test('a phone that cannot store shows the chapters from memory, and overwrites nothing', async () => {
  store.rows[protectedContentKey()] = 'the chapters of before';
  // Reading fails, so the service can't know what the row holds. It must leave the row alone
  // instead of replacing it with the new chapter only.
  store.failing.get = true;
  serving('Start');
  const book = createBook();
  await book.open(SLUG, publicSet('Start'));
  expect(viewOf(book)).toBe('Start');
  expect(stored()).toBe('the chapters of before');
});
