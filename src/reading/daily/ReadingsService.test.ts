/*
 * Runs `ReadingsService` against a store in memory and a server that answers by path, then checks
 * what it holds, what it asked for and what survives a restart. `beforeEach` sets up a fresh
 * store, time zero and three series, and starts the service without refreshing it. A restart means
 * a new service over the same store, so only written data carries over. The last two tests check
 * the parsers alone.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { Transport } from '@/api/client';
import { memoryStore } from '@/frame/testing/memoryStore';
import { ReadingsService } from './ReadingsService';
import { parseReadingSet, type ReadingMode } from './readingSet';
import { parseSources } from './readingSources';

vi.mock('@/device/clock', () => ({ clock: {} }));

const MINUTE = 60_000;
/**
 * The time by which the service throttles its refreshes; it stands still unless a test moves it.
 */
let now: number;
let store: ReturnType<typeof memoryStore>;
let service: ReadingsService;
const server = vi.fn<Transport>();
/** By path, what the server answers; an unknown series is gone. */
let answers: Record<string, () => Response | Promise<Response>>;

const source = (slug: string, { on = true, etag = '"1"' } = {}) => ({
  slug,
  name: slug.toUpperCase(),
  link: 'https://example.org',
  rights_owner: '',
  mode: 'link_only',
  default_enabled: on,
  days_count: 1,
  set_etag: etag,
});
const daySet = (slug: string, changes: object = {}, mode: ReadingMode = 'link_only') => ({
  source: { ...source(slug), mode },
  readings: [{ month: 3, day: 3, title: slug, source_url: 'https://example.org/0303', ...changes }],
});
const json = (body: unknown, init?: ResponseInit) => new Response(JSON.stringify(body), init);

function offer(...sources: ReturnType<typeof source>[]) {
  answers['/api/readings/sources'] = () => json({ sources });
  for (const { slug, set_etag } of sources) {
    answers[`/api/readings/sources/${slug}/set`] = () =>
      json(daySet(slug), { headers: { ETag: set_etag } });
  }
}

/**
 * Takes the last but one part of each path: `/api/readings/sources` gives "readings",
 * `/api/readings/sources/a/set` gives "a".
 */
const asked = () =>
  server.mock.calls.map(([address]) => new URL(address).pathname.split('/').at(-2));
const held = () => [...service.getSnapshot().sets.keys()];

function start() {
  service = new ReadingsService({
    store,
    apiUrl: 'https://server.example',
    fetchImpl: server,
    now: () => now,
    wallNow: () => 1000,
  });
  // Has to come before `init`, which does nothing unless the phase is "loading".
  service.setEnabled(true);
  return service.init();
}

/** Ends the app and starts it again over the same store. */
async function restart() {
  // A refresh doesn't wait for its writes, so without this the new service could read a store that
  // is still being filled.
  await service.whenIdle();
  server.mockClear();
  await start();
}

beforeEach(async () => {
  now = 0;
  store = memoryStore();
  answers = {};
  server.mockReset();
  server.mockImplementation(async (address) => {
    const answer = answers[new URL(address).pathname];
    return answer ? answer() : new Response(null, { status: 404 });
  });
  // Without a choice, `a` and `c` are read by default and `b` is not.
  offer(source('a'), source('b', { on: false }), source('c'));
  await start();
});

test('the default series are fetched, and are there at the next start without a request', async () => {
  expect(await service.refresh()).toBe('updated');
  expect(asked()).toEqual(['readings', 'a', 'c']);
  await restart();
  expect(held()).toEqual(['a', 'c']);
  // The weak form with a space still counts as the stored tag of `a`, so only `c` is asked for
  // again.
  offer(source('a', { etag: ' W/"1"' }), source('c', { etag: '"2"' }));
  expect(await service.refresh()).toBe('updated');
  expect(asked()).toEqual(['readings', 'c']);
  // The last request is that for `c`, and it carries the tag of the copy held, not the "2" from
  // the list.
  expect(new Headers(server.mock.lastCall?.[1]?.headers).get('If-None-Match')).toBe('"1"');
});

test('a choice keeps its order, and no later series joins it unasked', async () => {
  await service.refresh();
  await service.setSeriesEnabled('b', true);
  expect(held()).toEqual(['a', 'c', 'b']);
  await service.setSeriesEnabled('a', false);
  expect(held()).toEqual(['c', 'b']);
  // Now all four are on by default, yet `d` stays out: once there is a choice, defaults no longer
  // count.
  offer(source('a'), source('b'), source('c'), source('d'));
  await service.refresh({ force: true });
  await restart();
  expect(service.getSnapshot().selection).toEqual(['c', 'b']);
  expect(held()).toEqual(['c', 'b']);
});

test('a series switched off during its fetch stays away', async () => {
  let answer = (_: Response) => {};
  answers['/api/readings/sources/a/set'] = () =>
    new Promise((resolve) => {
      // Keeps the request for `a` open until the test calls `answer`.
      answer = resolve;
    });
  const refresh = service.refresh();
  // The switch-off has to fall after the request went out; earlier, `a` would be skipped without a
  // fetch and the late answer never tried.
  await vi.waitFor(() => expect(asked()).toContain('a'));
  await service.setSeriesEnabled('a', false);
  answer(json(daySet('a')));
  // The outcome is that of `c` alone, as the answer for `a` is skipped.
  expect(await refresh).toBe('updated');
  await restart();
  expect(held()).toEqual(['c']);
});

test('what the server answers before the stored copies are read is not undone by them', async () => {
  let letRead = () => {};
  // Holds back the first read of the store, and with it the whole start.
  vi.spyOn(store, 'get').mockReturnValueOnce(
    new Promise((resolve) => {
      letRead = () => resolve(null);
    }),
  );
  const starting = start();
  const refresh = service.refresh();
  // Gives a refresh that doesn't wait for the start the time to get its answers in before the
  // empty store is read.
  await new Promise((resolve) => setTimeout(resolve, 10));
  letRead();
  await Promise.all([starting, refresh]);
  expect(held()).toEqual(['a', 'c']);
});

test('a choice that the store could not read is not overwritten', async () => {
  await service.refresh();
  await service.setSeriesEnabled('b', true);
  await service.whenIdle();
  // Fails only once: the start misses the choice, and the next change reads it again.
  vi.spyOn(store, 'get').mockRejectedValueOnce(new Error('The database is locked'));
  await restart();
  expect(held()).toEqual(['a', 'c', 'b']);
  await service.setSeriesEnabled('a', false);
  // Built on the stored a, c, b. Built on the defaults a and c, it would be `c` alone, and `b`
  // would be lost.
  expect(service.getSnapshot().selection).toEqual(['c', 'b']);
});

test('a choice that the store does not take is taken back, and fails', async () => {
  await service.refresh();
  vi.spyOn(store, 'set').mockRejectedValue(new Error('The disk is full'));
  await expect(service.setSeriesEnabled('a', false)).rejects.toThrow();
  await expect(service.setSeriesEnabled('b', true)).rejects.toThrow();
  // Null again, not a list of the defaults, so the member still counts as one who hasn't chosen.
  expect(service.getSnapshot().selection).toBeNull();
  expect(held()).toEqual(['a', 'c']);
});

// The 120 seconds of `Retry-After` count only when the list itself is refused with 429. For single
// series the first outcome that isn't "updated" decides: `a` failing before a missing `c` waits 30
// seconds, while a missing `a` before a failing `c` waits the full 5 minutes.
test.each([
  ['unavailable', 30_000, { sources: 404 }],
  ['failed', 30_000, { sources: 500 }],
  ['rate-limited', 2 * MINUTE, { sources: 429 }],
  ['rate-limited', 30_000, { a: 429 }],
  ['failed', 30_000, { a: 500, c: 404 }],
  ['unavailable', 5 * MINUTE, { a: 404, c: 500 }],
] as const)('after "%s" the next refresh waits %d ms', async (outcome, wait, statuses) => {
  for (const [name, status] of Object.entries(statuses)) {
    const path = name === 'sources' ? '' : `/${name}/set`;
    answers[`/api/readings/sources${path}`] = () =>
      new Response(null, { status, headers: { 'Retry-After': '120' } });
  }
  expect(await service.refresh()).toBe(outcome);
  // One millisecond short of the wait is still throttled: with 30 000 that is 29 999, and at 30
  // 000 the server is asked again.
  now = wait - 1;
  expect(await service.refresh()).toBe('throttled');
  now += 1;
  expect(await service.refresh()).toBe(outcome);
});

test('only a deliberate switch-off gives up what is stored, and never the choice', async () => {
  await service.refresh();
  await service.setSeriesEnabled('c', false);
  // Empties the state in memory but leaves the store alone, so the restart still finds `a`.
  service.setEnabled(false);
  expect(service.getSnapshot()).toMatchObject({ phase: 'idle', sources: null });
  await restart();
  expect(held()).toEqual(['a']);
  service.setEnabled(false);
  await service.clearStorage();
  await restart();
  // After clearing, list and days are gone, but the choice made before is still read.
  expect(service.getSnapshot()).toMatchObject({ sources: null, selection: ['a'] });
  expect(held()).toEqual([]);
});

const texts = { subtitle: '', body: 'b' };
test.each<[string, boolean, object, ReadingMode?]>([
  ['a title alone', true, {}],
  ['29 February', true, { month: 2, day: 29 }],
  ['31 April', false, { month: 4, day: 31 }],
  ['a month as text', false, { month: '3' }],
  ['an address that is not https', false, { source_url: 'http://example.org' }],
  ['a text in a series of links', false, { subtitle: '' }],
  ['a whole text', true, texts, 'full'],
  ['a whole text with a summary', false, { ...texts, summary: null }, 'full'],
  ['an excerpt', true, { subtitle: 's', summary: '' }, 'excerpt'],
  ['an excerpt without its text', false, { subtitle: 's' }, 'excerpt'],
])('a day set with %s: accepted %s', (_, accepted, changes, mode) => {
  // Each case changes the one reading of a valid set, so the change alone decides.
  const body = daySet('a', changes, mode);
  // `toBe` asks for the very same object: the parser checks the body and doesn't copy it.
  expect(parseReadingSet(body, 'a')).toBe(accepted ? body : null);
  // A set that names another series than the one asked for is refused, however valid it is.
  expect(parseReadingSet(body, 'b')).toBeNull();
  // Doubling the readings puts the same day in twice, which spoils even an accepted set.
  expect(parseReadingSet({ ...body, readings: [...body.readings, ...body.readings] }, 'a')).toBe(
    null,
  );
});

test('a list with one bad series, or the same one twice, is refused', () => {
  const sources = [source('a'), source('b')];
  expect(parseSources({ sources })).toEqual(sources);
  expect(parseSources({ sources: [...sources, source('a')] })).toBeNull();
  expect(parseSources({ sources: [...sources, source('Ą')] })).toBeNull();
  // An empty list is a valid answer, distinct from the null of a refused one.
  expect(parseSources({ sources: [] })).toEqual([]);
});
