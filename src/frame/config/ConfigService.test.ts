/*
 * Tests the remote configuration from parsing to timing: which answers are accepted, how versions
 * compare, and how a ConfigService brings together its stored copy and the server's answer. The
 * server is a mock and the clock a variable moved by hand, so waits of up to an hour pass at once.
 * Settling needs both halves, the stored copy read and the server's part over, and several tests
 * take them in different orders.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import type { Transport } from '@/api/client';
import { memoryStore } from '@/frame/testing/memoryStore';
import { CONFIG_STORE_KEY, ConfigService } from './ConfigService';
import { DEFAULT_CONFIG, parseRemoteConfig } from './remoteConfig';
import { isOlderThan } from './version';

// Vitest lifts these above the imports, so the real device modules are not loaded; the services
// get their clock as a parameter.
vi.mock('@/device/clock', () => ({ clock: {} }));
vi.mock('@/device/installation', () => ({ installation: {} }));

/**
 * Mixes good entries with bad ones: 1 and null are no booleans, `unheard_of` is no known module,
 * and one version has spaces around it while the other has a leading zero.
 */
const ANSWER = {
  modules: { meetings: true, content: false, presence: 1, push: null, unheard_of: true },
  min_app_version: ' 1.2.0 ',
  latest_app_version: '01.3.0',
};

let now: number;
const server = vi.fn<Transport>();
/**
 * Makes a new Response for each call, since a body can be read only once.
 */
const answering = (body: unknown, init?: ResponseInit) =>
  server.mockImplementation(async () => new Response(JSON.stringify(body), init));

/**
 * Services over the same store act as successive starts of the app. A null `apiUrl` means that
 * there is no server.
 */
const serviceOver = (store = memoryStore(), apiUrl: string | null = 'https://server.example') =>
  new ConfigService({ store, apiUrl, fetchImpl: server, now: () => now });

beforeEach(() => {
  now = 0;
  server.mockReset();
});

describe('the server’s answer', () => {
  test('tells what is on, what is off and what it left out', () => {
    const config = parseRemoteConfig(ANSWER);
    expect(config).toMatchObject({
      explicitModules: ['meetings', 'content'],
      minAppVersion: '1.2.0',
      latestAppVersion: '01.3.0',
    });
    // Modules with unusable values keep their defaults, and the unknown one must not appear, as
    // `toEqual` would notice the extra key.
    expect(config?.modules).toEqual({ ...DEFAULT_CONFIG.modules, meetings: true });
  });

  test.each([
    null,
    [],
    { ...ANSWER, modules: [] },
    { ...ANSWER, latest_app_version: undefined },
    { ...ANSWER, latest_app_version: '1.3' },
    { ...ANSWER, min_app_version: 'v1.3.0' },
    { ...ANSWER, min_app_version: '1.3.0-beta' },
    { ...ANSWER, min_app_version: '1.3.1234567890' },
  ])('is refused whole when a part is wrong: %j', (answer) => {
    expect(parseRemoteConfig(answer)).toBeNull();
  });
});

test('versions compare by number, and an unknown one is never old', () => {
  // As text, "1.2.9" would come after "1.2.10". "1.2" lacks its third part and so counts as
  // unknown, like null.
  const pairs = [
    ['1.2.9', '1.2.10', true],
    ['1.2.10', '1.2.9', false],
    ['1.10.0', '1.9.9', false],
    ['1.2.3', '01.2.3', false],
    ['1.2', '9.0.0', false],
    [null, '9.0.0', false],
  ] as const;
  for (const [a, b, older] of pairs) expect(isOlderThan(a, b), `${a} < ${b}`).toBe(older);
});

test('features of the last start come on at once, and settle with the server’s answer', async () => {
  const store = memoryStore();
  answering(ANSWER);
  // An earlier start, which leaves its answer in the store.
  await serviceOver(store).refresh();

  const service = serviceOver(store);
  const states: unknown[] = [];
  service.subscribe(() => {
    states.push([service.getSnapshot().modules.meetings, service.isSettled()]);
  });
  await service.init();
  expect(service.getSnapshot()).toEqual(parseRemoteConfig(ANSWER));
  // Leaves meetings out, so it falls back to its default, off.
  answering({ ...ANSWER, modules: {} });
  expect(await service.refresh()).toBe('updated');
  // One entry for each notice: the stored copy, the new answer, then the settling. The values
  // change before the state is called settled, so no listener sees the old ones as final.
  expect(states).toEqual([
    [true, false],
    [false, false],
    [false, true],
  ]);
});

test('a stored copy read late does not replace the server’s answer', async () => {
  const store = memoryStore();
  answering(ANSWER);
  await serviceOver(store).refresh();
  const service = serviceOver(store);
  answering({ ...ANSWER, modules: {} });
  const old = store.rows[CONFIG_STORE_KEY] ?? '';
  let finishReading = (_: string) => {};
  // Holds the read open until `finishReading`, so that the server's answer overtakes it.
  vi.spyOn(store, 'get').mockReturnValueOnce(
    new Promise((resolve) => {
      finishReading = resolve;
    }),
  );
  const reading = service.init();
  await service.refresh();
  // The answer is in, but the store is still being read, and that alone keeps the state unsettled.
  expect(service.isSettled()).toBe(false);
  finishReading(old);
  await reading;
  expect(service.getSnapshot().modules.meetings).toBe(false);
  expect(service.isSettled()).toBe(true);
});

test('without a server the stored copy is all there is', async () => {
  const service = serviceOver(memoryStore({ [CONFIG_STORE_KEY]: '{broken' }), null);
  expect(await service.refresh()).toBe('no-server');
  // Having no server ends only the server's half; `init` still has to read the store.
  expect(service.isSettled()).toBe(false);
  await service.init();
  expect(service.isSettled()).toBe(true);
  // `toBe` asks for the very same object: the broken copy is dropped whole and the default stays
  // in place.
  expect(service.getSnapshot()).toBe(DEFAULT_CONFIG);
});

// Seconds to wait after each outcome: 300 after a good answer, 30 after a bad one. `Retry-After`
// sets its own wait, capped at an hour, so 7200 becomes 3600; a date there is not understood and
// gives 30.
test.each([
  ['updated', 300, ANSWER, {}],
  ['updated', 300, ANSWER, { status: 203 }],
  ['rejected', 30, { ...ANSWER, modules: null }, {}],
  ['failed', 30, ANSWER, { status: 500 }],
  ['rate-limited', 120, {}, { status: 429, headers: { 'Retry-After': ' 120 ' } }],
  ['rate-limited', 3600, {}, { status: 429, headers: { 'Retry-After': '7200' } }],
  ['rate-limited', 30, {}, { status: 429, headers: { 'Retry-After': 'Thu, 01 Jan 2026' } }],
  ['rate-limited', 0, {}, { status: 429, headers: { 'Retry-After': '0' } }],
] as const)(
  'after "%s" the next refresh waits %d seconds',
  async (outcome, seconds, body, init) => {
    const service = serviceOver();
    answering(body, init);
    // Two calls at once share a single request and its outcome.
    expect(await Promise.all([service.refresh(), service.refresh()])).toEqual([outcome, outcome]);
    expect(server).toHaveBeenCalledOnce();
    // One millisecond short of the wait: after 300 seconds' worth, 299,999 is throttled and
    // 300,000 asks again. A wait of 0 has no such moment, so its check is skipped.
    now += seconds * 1000 - 1;
    if (seconds > 0) expect(await service.refresh()).toBe('throttled');
    now += 1;
    expect(await service.refresh()).toBe(outcome);
  },
);

test('a server that does not answer, or answers no JSON, leaves the configuration settled', async () => {
  vi.useFakeTimers();
  const service = serviceOver();
  await service.init();
  server.mockImplementation(
    (_, init) =>
      new Promise((_resolve, reject) => {
        // This server never answers; the request ends only when the service itself aborts it,
        // which has to happen within the 8 seconds below.
        init?.signal?.addEventListener('abort', () => reject(new Error('aborted')));
      }),
  );
  const refresh = service.refresh();
  await vi.advanceTimersByTimeAsync(8000);
  expect(await refresh).toBe('failed');
  expect(service.isSettled()).toBe(true);
  vi.useRealTimers();

  // Gets past the wait after the failure; otherwise the outcome would be "throttled" and the new
  // answer never asked for.
  now += 30_000;
  // The status is 200, so it is the body alone that makes this fail.
  server.mockImplementation(async () => new Response('<html>'));
  expect(await service.refresh()).toBe('failed');
});

test('a good answer counts even where it can not be stored', async () => {
  const store = memoryStore();
  store.failing.get = true;
  store.failing.set = true;
  answering(ANSWER);
  const service = serviceOver(store);
  // Must resolve although reading fails; a rejection would end the test here.
  await service.init();
  expect(await service.refresh()).toBe('updated');
  expect(service.getSnapshot().modules.meetings).toBe(true);
});
