/*
 * Runs the background handler against an in-memory phone: a key store, a tray of shown
 * notifications and a stubbed fetch. Each test feeds it messages as the phone would hand them over
 * and then looks at what the tray holds. The stores are the real ones on top of the fake key
 * store, so the marks and registrations saved by one run are read by the next.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { keystore } from '@/account/testing/memorySecureStore';
import type { ScheduledNotification } from '@/device/notifications.contract';
import { runPushBackground } from './pushBackground';
import { createDeviceStore, createPushStore } from './pushStores';

/**
 * Hoisted because vi.mock factories run before the rest of this module; a plain const would not be
 * initialised yet when they need it.
 */
const phone = vi.hoisted(() => ({
  appState: 'background',
  shown: [] as { identifier: string; content: { data: unknown } }[],
  // Runs before each look at the tray, so a test can change what is shown between two looks.
  onLook: () => {},
}));
vi.mock('@/device/secureStore', () => import('@/account/testing/memorySecureStore'));
vi.mock('@/device/installation', () => ({
  installation: { serverAddress: () => 'https://server.example' },
}));
vi.mock('@/device/appState', () => ({ appState: { current: () => phone.appState } }));
// NOW is declared further down, which works because it is read only when now() is called.
vi.mock('@/device/clock', () => ({ clock: { now: () => NOW } }));
vi.mock('@/device/notifications', () => ({
  notifications: {
    presented: async () => {
      phone.onLook();
      return phone.shown.map((request) => ({ request }));
    },
    dismiss: async (identifier: string) => {
      phone.shown = phone.shown.filter((other) => other.identifier !== identifier);
    },
    schedule: async ({ identifier, data }: ScheduledNotification) => {
      phone.shown.push({ identifier, content: { data } });
    },
  },
}));

/**
 * The extra 500 ms show that the record of a shown notification is cut to whole seconds.
 */
const NOW = 1_800_000_000_500;
const EVENT = '0f8fad5b-d9cb-469f-a165-70867728950e';
const EARLIER = '7c9e6679-7425-40de-944b-e07fc1f90ae7';
const store = createDeviceStore();
const server = vi.fn<typeof fetch>();

/**
 * The expiry is long past, which changes nothing here: the background handler doesn't compare it
 * with the clock.
 */
const message = (k: string, more = {}) => ({
  data: { dataString: JSON.stringify({ v: 1, k, e: EVENT, x: '2020-01-01T00:00:00Z', ...more }) },
});
const listing = (slotIds: number[], more = {}) =>
  Response.json({
    server_time: new Date(NOW).toISOString(),
    truncated: false,
    changes: slotIds.map((slot_id) => ({
      slot_id,
      kind: 'hour',
      detected_at: new Date(NOW - 9).toISOString(),
    })),
    ...more,
  });
const shownIds = () => phone.shown.map(({ identifier }) => identifier);

beforeEach(async () => {
  keystore.clear();
  phone.appState = 'background';
  phone.shown = [];
  phone.onLook = () => {};
  vi.stubGlobal('fetch', server);
  server.mockReset();
  // Without this kind in the record no slots count as watched, and the handler would stop before
  // it asks the server.
  const record = { kinds: ['meetings_changed'], tokenSha256: '', refreshedAt: 0 };
  await store.save(record, store.generation());
  await store.saveWatch({ slotIds: [5, 3, 5], updatedAt: 0 }, store.generation());
});

// The number is how many notifications one message leads to. Slots 3 and 5 are watched. An answer
// that can't be used keeps quiet, while none at all, or one that isn't JSON, shows a notification
// to be on the safe side.
it.each([
  ['a change of a watched meeting', () => listing([9, 3]), 1],
  ['a change of another meeting', () => listing([9]), 0],
  ['a shortened list without changes', () => listing([], { truncated: true }), 1],
  ['an error', () => new Response('', { status: 500 }), 0],
  ['a list that makes no sense', () => listing([1.5]), 0],
  ['no JSON', () => new Response('<html>'), 1],
  ['no answer', () => Promise.reject(new Error('offline')), 1],
])('%s is told at most once', async (_, answer, times) => {
  server.mockImplementation(async () => answer());
  await runPushBackground(message('2'));
  expect(phone.shown).toHaveLength(times);
});

it('tells no change twice, and puts a newer word in the place of the last', async () => {
  server.mockImplementation(async () => listing([3]));
  // The first run shows slot 3 and saves its key. The second finds that key in the mark and shows
  // nothing, so the earlier id stays.
  await runPushBackground(message('2', { e: EARLIER }));
  await runPushBackground(message('2'));
  expect(shownIds()).toEqual([`push:${EARLIER}`]);

  // Slot 5 has a key that the mark lacks, so the old notification is dismissed and one under the
  // new id takes its place.
  server.mockImplementation(async () => listing([3, 5]));
  await runPushBackground(message('2'));
  expect(phone.shown).toEqual([
    {
      identifier: `push:${EVENT}`,
      content: { data: { v: 1, k: '2', e: EVENT, x: '2027-01-16T08:00:00Z' } },
    },
  ]);
});

it('keeps quiet once the member has switched it off', async () => {
  // The record vanishes while the request is under way. The second look at the watched slots then
  // finds none, so neither a notification nor a mark follows.
  server.mockImplementation(async () => {
    await store.clear();
    return listing([3]);
  });
  await runPushBackground(message('2'));
  // This run stops before the request, hence the single call to the server.
  await runPushBackground(message('2'));
  expect(server).toHaveBeenCalledTimes(1);
  expect(phone.shown).toEqual([]);
  expect(await store.loadSeen()).toMatchObject({ at: 0 });
});

it('takes a message back, and leaves everything to the open app', async () => {
  // Taking back goes by the identifier alone, so the data may be null.
  phone.shown = [{ identifier: `push:${EVENT}`, content: { data: null } }];
  phone.appState = 'active';
  await runPushBackground(message('0'));
  expect(shownIds()).toHaveLength(1);
  phone.appState = 'background';
  await runPushBackground(message('0'));
  expect(shownIds()).toEqual([]);
});

it('removes what the phone shows for someone who has signed out', async () => {
  const arrive = () => {
    phone.shown = [{ identifier: `push:${EVENT}`, content: { data: null } }];
  };
  const registration = { id: EARLIER, accountId: 'a', kinds: [], tokenSha256: '', refreshedAt: 0 };
  await createPushStore().save(registration);
  arrive();
  // The audience equals the stored registration id, so the notification stays.
  await runPushBackground(message('1', { a: EARLIER }));
  expect(shownIds()).toHaveLength(1);

  await createPushStore().clear();
  phone.shown = [];
  // The phone shows it a little later than it starts the app.
  let looks = 0;
  phone.onLook = () => {
    looks += 1;
    // The first two looks find nothing. Dismissing at once would miss the notification, so the
    // handler has to keep looking until the third.
    if (looks === 3) arrive();
  };
  await runPushBackground(message('1', { a: EARLIER }));
  expect(shownIds()).toEqual([]);
});
