/*
 * Runs the service against a mocked server, a store in memory and a clock set by hand. Each test
 * begins with a fresh store and service; another start() on the same store plays a restart of the
 * app. What answering sets holds for the requests that follow, so it must come before the refresh
 * that is to receive it.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { Transport } from '@/api/client';
import { memoryStore } from '@/frame/testing/memoryStore';
import { sampleDate, sampleGroup, sampleSet } from '../testing/sampleSet';
import { MeetingsService } from './MeetingsService';

// start() hands the service both of its clocks, so an empty clock object is enough here.
vi.mock('@/device/clock', () => ({ clock: {} }));

const KEY = 'meetings-public-set';
const SET = sampleSet({ occurrences: [sampleDate(1, '2026-01-08T17:00:00Z')] });
let now: number;
let store: ReturnType<typeof memoryStore>;
let service: MeetingsService;
const server = vi.fn<Transport>();

const answer = (body: unknown, init?: ResponseInit) =>
  new Response(body === undefined ? null : JSON.stringify(body), init);
const answering = (body: unknown, init?: ResponseInit) =>
  server.mockImplementation(async () => answer(body, init));
const storedCheck = () => JSON.parse(store.rows[KEY] ?? '{}').checked_at;

function start() {
  const created = new MeetingsService({
    apiUrl: 'https://server.example',
    store,
    fetchImpl: server,
    now: () => now,
    // Runs 1000 ahead of now, so a check at now = 500 must be stored as 1500; mixing up the two
    // clocks would show.
    wallNow: () => 1000 + now,
  });
  // A new service is disabled, and until this call init and refresh return without reading or
  // asking.
  created.setEnabled(true);
  return created;
}

beforeEach(() => {
  now = 0;
  server.mockReset();
  store = memoryStore();
  service = start();
});

test('a confirmed set keeps its index, and the time of the check outlives a restart', async () => {
  answering(SET, { headers: { ETag: '"one"' } });
  expect(await service.refresh()).toBe('updated');
  service = start();
  await service.init();
  const { index } = service.getSnapshot();
  expect(index?.entries).toHaveLength(1);

  now = 500;
  // A Response with status 304 may not have a body, so answer turns undefined into null.
  answering(undefined, { status: 304 });
  expect(await service.refresh()).toBe('not-modified');
  expect(new Headers(server.mock.lastCall?.[1]?.headers).get('If-None-Match')).toBe('"one"');
  expect(service.getSnapshot()).toMatchObject({ fetched: true, stored: { checkedAt: 1500 } });
  expect(service.getSnapshot().index).toBe(index);
  expect(storedCheck()).toBe(1500);
});

test('a spoilt set leaves the one in hand, and the next attempt comes after half a minute', async () => {
  answering(SET);
  await service.refresh();
  const { index } = service.getSnapshot();
  // 30 February has the form of a date but is no real day, and this one field makes the whole set
  // fail.
  answering(sampleSet({ groups: [sampleGroup({ confirmed_on: '2025-02-30' })] }));
  expect(await service.refresh({ force: true })).toBe('rejected');
  expect(service.getSnapshot().index).toBe(index);
  now = 29_999;
  expect(await service.refresh()).toBe('throttled');
  now = 30_000;
  expect(await service.refresh()).toBe('rejected');
});

test('switched off, it forgets the set but leaves the cached copy, also when writing fails', async () => {
  answering(SET);
  await service.refresh();
  const row = store.rows[KEY];
  service.setEnabled(false);
  expect(service.getSnapshot()).toMatchObject({ phase: 'idle', stored: null, index: null });
  expect(await service.refresh()).toBe('disabled');

  service.setEnabled(true);
  await service.init();
  expect(service.getSnapshot()).toMatchObject({ phase: 'ready', fetched: false });
  expect(service.getSnapshot().stored?.set.occurrences).toHaveLength(1);
  // Only writing fails: the outcome is still "updated" and the new set is in use, while the stored
  // row stays as it was.
  store.failing.set = true;
  expect(await service.refresh({ force: true })).toBe('updated');
  expect(store.rows[KEY]).toBe(row);
});

test('one request at a time, and a fast answer is not undone by the older copy', async () => {
  answering(SET);
  await service.refresh();
  service = start();
  answering({ ...SET, occurrences: [] });
  const reading = service.init();
  // The first refresh sets running before it waits for anything, so the second joins it, even with
  // force. Together with the request of the first service that makes two calls.
  const outcomes = await Promise.all([service.refresh(), service.refresh({ force: true })]);
  await reading;
  expect(outcomes).toEqual(['updated', 'updated']);
  expect(server).toHaveBeenCalledTimes(2);
  expect(service.getSnapshot().stored?.set.occurrences).toEqual([]);
});
