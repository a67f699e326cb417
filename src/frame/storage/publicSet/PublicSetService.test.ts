/*
 * Runs the service against an in-memory store, a mocked transport and a clock that stands still
 * until a test moves `now`. Each test starts with an enabled service over an empty store;
 * `answering` sets what the server replies, and results are checked in the snapshot, the raw row
 * under KEY and the headers sent. Covered are caching with ETags, throttling, refused or broken
 * data, and the order of writes around switches, clears and failures.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { Transport } from '@/api/client';
import { memoryStore } from '@/frame/testing/memoryStore';
import { IDLE_STATE, PublicSetService } from './PublicSetService';

vi.mock('@/device/clock', () => ({ clock: {} }));

const KEY = 'news';
let now: number;
let store: ReturnType<typeof memoryStore>;
let service: PublicSetService<string[]>;
const server = vi.fn<Transport>();

const parse = (body: unknown) => (Array.isArray(body) ? body.map(String) : null);
/**
 * Builds a new Response for each call, since a body can be read only once. `undefined` becomes a
 * null body because the constructor throws for a 304 with any other.
 */
const answering = (body: unknown, init?: ResponseInit) =>
  server.mockImplementation(
    async () => new Response(body === undefined ? null : JSON.stringify(body), init),
  );
const sentEtag = () => new Headers(server.mock.lastCall?.[1]?.headers).get('If-None-Match');
const inHand = () => service.getSnapshot().stored?.set;

const createService = () => {
  const created = new PublicSetService({
    storeKey: KEY,
    path: '/api/news',
    parse,
    apiUrl: 'https://server.example',
    store,
    fetchImpl: server,
    now: () => now,
    // The offset keeps the two clocks apart, so a mix-up would show: at `now` 500 a confirmed set
    // is stamped 1500.
    wallNow: () => 1000 + now,
  });
  created.setEnabled(true);
  return created;
};

beforeEach(() => {
  now = 0;
  server.mockReset();
  store = memoryStore();
  service = createService();
});

test('a fetched set is there at the next start, and its ETag is asked about', async () => {
  await service.init();
  expect(service.getSnapshot()).toMatchObject({ phase: 'ready', stored: null, fetched: false });
  answering(['a'], { headers: { ETag: '"one"' } });
  expect(await service.refresh()).toBe('updated');
  expect(sentEtag()).toBeNull();
  expect(store.rows[KEY]).toBe('{"set":["a"],"etag":"\\"one\\"","checkedAt":1000}');

  service = createService();
  expect(service.getSnapshot().phase).toBe('loading');
  await service.init();
  expect(service.getSnapshot()).toMatchObject({ phase: 'ready', stored: { set: ['a'] } });
  // The new service has its own throttle, so 500 ms after the first download it still asks.
  now = 500;
  answering(undefined, { status: 304 });
  expect(await service.refresh()).toBe('not-modified');
  expect(sentEtag()).toBe('"one"');
  expect(service.getSnapshot()).toEqual({
    phase: 'ready',
    refreshing: false,
    hasAsked: true,
    stored: { set: ['a'], etag: '"one"', checkedAt: 1500 },
    fetched: true,
  });
});

test.each([
  ['failed', 30, undefined, { status: 304 }],
  ['failed', 30, ['a'], { status: 201 }],
  ['failed', 30, undefined, { status: 200 }],
  ['rejected', 30, { not: 'a list' }, {}],
  ['rate-limited', 60, {}, { status: 429, headers: { 'Retry-After': '60' } }],
  ['updated', 300, ['a'], {}],
] as const)('after "%s" the next refresh waits %d seconds, unless forced', async (...row) => {
  const [outcome, seconds, body, init] = row;
  answering(body, init);
  expect(await service.refresh()).toBe(outcome);
  // The throttle closed at 0, so a wait of 30 seconds still holds at 29,999 ms and is over at
  // 30,000.
  now = seconds * 1000 - 1;
  expect(await service.refresh()).toBe('throttled');
  now += 1;
  expect(await service.refresh()).toBe(outcome);
  // A second 304 answers a set in hand only where there is one.
  expect(await service.refresh({ force: true })).toBe(outcome);
});

test('a refused set leaves the one in hand', async () => {
  answering(['a']);
  await service.refresh();
  answering('nonsense');
  expect(await service.refresh({ force: true })).toBe('rejected');
  expect(inHand()).toEqual(['a']);
});

test.each(['', '{broken', '{"set":7,"etag":null,"checkedAt":1}', '{"set":["a"],"checkedAt":1}'])(
  'a cached copy that makes no sense counts as none: %s',
  async (stored) => {
    store.rows[KEY] = stored;
    await service.init();
    expect(service.getSnapshot()).toMatchObject({ phase: 'ready', stored: null });
  },
);

test('an answer that comes after the feature was switched off and on changes nothing', async () => {
  let answer = (_: Response) => {};
  server.mockReturnValueOnce(
    new Promise((resolve) => {
      answer = resolve;
    }),
  );
  const late = service.refresh();
  service.setEnabled(false);
  expect(service.getSnapshot()).toEqual(IDLE_STATE);
  expect(await service.refresh()).toBe('disabled');
  service.setEnabled(true);
  answering(['new']);
  const fresh = service.refresh();
  answer(new Response('["old"]'));
  // The feature is on again by now, but this request belongs to an earlier generation, so its
  // answer is dropped and 'disabled' returned.
  expect(await late).toBe('disabled');
  expect(await fresh).toBe('updated');
  expect(inHand()).toEqual(['new']);
  expect(store.rows[KEY]).toContain('new');
});

test('clearing also undoes a write that was still waiting', async () => {
  answering(['a']);
  const refresh = service.refresh();
  // The set is in hand before its row is written, so the clear comes either ahead of the write or
  // behind it; the row may thus be missing or blank at the end.
  await vi.waitFor(() => expect(inHand()).toEqual(['a']));
  await service.clearStorage();
  await refresh;
  await service.whenIdle();
  expect(inHand()).toBeUndefined();
  expect(store.rows[KEY] ?? '').toBe('');
});

test('a set that could not be written leaves no older one, and is written later', async () => {
  answering(['old']);
  await service.refresh();
  const write = vi.spyOn(store, 'set').mockRejectedValueOnce(new Error('The disk is full'));
  answering(['new']);
  await service.refresh({ force: true });
  expect(store.rows[KEY]).toBe('');
  // Throttled or not, a refresh first queues the write that is still owed, without waiting for it;
  // hence `whenIdle` below.
  expect(await service.refresh()).toBe('throttled');
  await service.whenIdle();
  expect(store.rows[KEY]).toContain('new');
  // The failed write, the blank that replaces the older row, and the later write.
  expect(write).toHaveBeenCalledTimes(3);
});
