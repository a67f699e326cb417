/*
 * Runs the real service and its API client against a small server in memory, so that each test
 * follows a change through its requests to the snapshot, the stored record and what the server
 * still runs. The service reads `phone`, `accountId` and `meetings` through closures, so a test
 * can change them midway, and calls the matching listeners where the service has to hear of it.
 * `server.fates` decides how single requests go wrong. Everything but the listeners starts afresh
 * before each test, so the first generation is `g1`.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import type { SessionManager } from '@/account/session/SessionManager';
import type { AppState } from '@/device/appState.contract';
import { Listeners } from '@/frame/state/Listeners';
import { presenceGenerationKey } from '@/frame/storage/privateKeys';
import { memoryStore } from '@/frame/testing/memoryStore';
import type { FavoriteOccurrences } from '@/reminders/engine/results';
import { createPresenceApi } from '../presenceApi';
import { PresenceService } from './PresenceService';

// An empty module takes the place of the database, so that the imports don't load the real one.
// Vitest moves this call above them.
vi.mock('@/device/database', () => ({}));

const MINUTE_MS = 60_000;
/**
 * The offset is spelled out, so the moment is the same in every time zone that the tests run in.
 * The clock times below count from 17:00.
 */
const START = Date.parse('2026-12-10T17:00:00+01:00');

/**
 * A request can vanish before the server acts, act while its answer vanishes, be refused with a
 * status, or wait for a promise and then go on as usual.
 */
type Fate = 'lost before' | 'lost after' | number | Promise<void>;

/** Runs one availability, as the real server does, and treats single requests as it is told. */
function createServer() {
  const server = {
    own: null as { generation: string; expiresAt: number } | null,
    ended: new Set<string>(),
    asked: [] as string[],
    /** For the next requests of a method, in order. */
    fates: {} as Record<string, Fate[]>,
    now: START,
    async answer(address: string, init?: RequestInit): Promise<Response> {
      const method = init?.method ?? 'GET';
      const body = typeof init?.body === 'string' ? JSON.parse(init.body) : {};
      const generation = body.generation ?? new URL(address).searchParams.get('generation');
      server.asked.push(method);
      // Taken when the request arrives, so a later request of the same method gets the next fate
      // even while this one is held. An empty or missing list means normal treatment.
      const fate = server.fates[method]?.shift();
      if (fate instanceof Promise) await fate;
      if (fate === 'lost before') throw new Error('No way there');
      if (typeof fate === 'number') return new Response('{}', { status: fate });
      // A generation that was ended can't be started again, so a PUT that arrives after its own
      // DELETE changes nothing.
      if (method === 'PUT' && !server.ended.has(generation)) {
        const expiresAt = body.until
          ? Date.parse(body.until)
          : server.now + body.minutes * MINUTE_MS;
        server.own = { generation, expiresAt };
      }
      if (method === 'DELETE') {
        // Noted even if this generation isn't the one running; `own` goes only when it matches, so
        // a newer availability survives the DELETE of an older one.
        server.ended.add(generation);
        if (server.own?.generation === generation) server.own = null;
      }
      // By now the change is made: server and phone disagree until the next answer gets through.
      if (fate === 'lost after') throw new Error('No way back');
      return new Response(JSON.stringify(server.state()));
    },
    // Built when the answer is sent, not when the request came in, so a held request reports what
    // has happened meanwhile.
    state: () => ({
      server_time: new Date(server.now).toISOString(),
      active: server.own !== null,
      ...(server.own && {
        kind: 'can_talk',
        visibility: 'members',
        expires_at: new Date(server.own.expiresAt).toISOString(),
        generation: server.own.generation,
        visible: true,
        auto_status: false,
      }),
    }),
  };
  return server;
}

let server: ReturnType<typeof createServer>;
let store: ReturnType<typeof memoryStore>;
let phone: { wall: number; mono: number };
let accountId: string | null;
let meetings: FavoriteOccurrences | null;
const accountChanges = new Listeners();
const engineJobs = new Listeners();
const appStates = new Listeners<[AppState]>();
let generations: number;

function createService() {
  return new PresenceService({
    api: createPresenceApi('https://server.test', (address, init) => server.answer(address, init)),
    account: {
      currentAccountId: () => accountId,
      // The service takes an account id only together with the status "signed-in", so both follow
      // from the one variable.
      getSnapshot: () => ({ status: accountId ? 'signed-in' : 'signed-out' }) as never,
      subscribe: accountChanges.add,
      refreshAccount: async () => 'none',
      session: {
        call: (request: (access: string) => unknown) => request('access'),
      } as unknown as SessionManager,
    },
    store,
    clock: { now: () => phone.wall, monotonicNow: () => phone.mono },
    // Called once for each switch-on; a repeated PUT carries the same generation, so the numbers
    // count switch-ons and not requests.
    randomUUID: () => `g${++generations}`,
    randomSeed: () => 'seed',
    meetings: { meetingEntries: async () => meetings, subscribe: engineJobs.add },
    foreground: { current: () => 'active', subscribe: appStates.add },
  });
}

beforeEach(() => {
  server = createServer();
  store = memoryStore();
  phone = { wall: START, mono: 0 };
  accountId = 'anna';
  meetings = { entries: [], checkedAt: START };
  generations = 0;
});

const wish = {
  kind: 'can_talk',
  visibility: 'members',
  autoStatus: false,
  duration: { minutes: 60 },
} as const;
/**
 * 17:00 and 180 minutes make 20:00, whereas `wish` ends after 60 minutes, at 18:00.
 */
const untilEight = { ...wish, duration: { until: START + 180 * MINUTE_MS } };

/**
 * Null both when nothing was ever stored and when the record was cleared.
 */
const stored = () => JSON.parse(store.rows[presenceGenerationKey()] || 'null')?.generation ?? null;
const meetingAt = (startMs: number) => ({
  entries: [
    {
      occurrenceId: 7,
      slotId: 1,
      startMs,
      endMs: startMs + 90 * MINUTE_MS,
      status: 'scheduled' as const,
    },
  ],
  checkedAt: START,
});

/**
 * Moves the server and both clocks of the phone together, as real time does. Changing `phone.wall`
 * alone is somebody setting the clock.
 */
function passTime(ms: number) {
  server.now += ms;
  phone.wall += ms;
  phone.mono += ms;
}

/**
 * The promise runs its callback at once, so `release` is already the real one when it is returned.
 */
function held() {
  let release: () => void = () => undefined;
  const until = new Promise<void>((resolve) => {
    release = resolve;
  });
  return { until, release };
}

describe('an enable without an answer', () => {
  test('is in doubt, and a check settles it either way', async () => {
    const service = createService();
    await service.enable(wish);
    // The first PUT gets no answer and is repeated once. The 429 to the repeat doesn't settle
    // whether the first one arrived, so the result stays "network" and `g2` is in doubt, with `g1`
    // as what it was to replace.
    server.fates.PUT = ['lost before', 429];
    expect(await service.enable(untilEight)).toEqual({ kind: 'failed', reason: 'network' });
    expect(service.getSnapshot()).toMatchObject({
      status: 'unconfirmed',
      pending: { generation: 'g2', replaces: ['g1'], origin: 'enable' },
    });
    expect(stored()).toBe('g2');

    // The older one still runs, and this phone has to remember that it is its own.
    await service.refreshOwn();
    // The server never saw `g2` and answers with `g1`. That is among the generations the pending
    // one was to replace, so the record is changed back to it instead of being cleared.
    expect(service.getSnapshot().own?.generation).toBe('g1');
    expect(stored()).toBe('g1');
  });

  test('can be switched off at once, and stays off', async () => {
    const service = createService();
    const { until, release } = held();
    server.fates.PUT = [until];
    const enabling = service.enable(wish);
    // Asked for while the PUT is still held. The queue lets it run only after the enable, and it
    // reads the snapshot at its turn, so it finds `g1` and can end it.
    const disabling = service.disable();
    release();
    await Promise.all([enabling, disabling]);
    expect(server.own).toBeNull();
    expect(service.getSnapshot()).toMatchObject({ status: 'ready', own: null });
    expect(stored()).toBeNull();
  });
});

test('a refused enable changes nothing and is not repeated', async () => {
  const service = createService();
  await service.enable(wish);
  server.fates.PUT = [400];
  expect(await service.enable(untilEight)).toMatchObject({ kind: 'failed', reason: 'error' });
  // One PUT for each enable: only a missing answer is repeated, and 400 is an answer. The record,
  // which named `g2` before sending, is put back to `g1`.
  expect(server.asked.filter((method) => method === 'PUT')).toHaveLength(2);
  expect(service.getSnapshot().own?.generation).toBe('g1');
  expect(stored()).toBe('g1');
});

test('a check that began before a change does not undo it', async () => {
  const service = createService();
  await service.refreshOwn();
  const { until, release } = held();
  server.fates.GET = [until];
  const before = server.state();
  const checking = service.refreshOwn();
  // The second GET has to be on its way before the change starts, or it wouldn't be an overtaken
  // check.
  await vi.waitFor(() => expect(server.asked).toHaveLength(2));
  await service.enable(wish);
  // The held GET would otherwise answer with the new state. This makes it tell what was true when
  // it was asked, that nothing is running.
  vi.spyOn(server, 'state').mockReturnValueOnce(before);
  release();
  // The change moved the count of write turns, so the stale answer is dropped and the check
  // reports the `own` of the snapshot.
  expect(await checking).toMatchObject({ data: { generation: 'g1' } });
  expect(service.getSnapshot().own?.generation).toBe('g1');
});

test('moving the phone’s clock neither ends an availability nor keeps it', async () => {
  const service = createService();
  await service.enable(wish);
  phone.wall += 3 * 60 * MINUTE_MS;
  service.expireIfDue();
  expect(service.getSnapshot().own).not.toBeNull();
  // The wall clock now stands six hours behind the start. Only the 60 minutes that pass next
  // count, and an end that equals the present moment is already over.
  phone.wall -= 9 * 60 * MINUTE_MS;
  passTime(60 * MINUTE_MS);
  service.expireIfDue();
  expect(service.getSnapshot()).toMatchObject({ status: 'ready', own: null });
});

test('after a restart without a network nobody claims to know, and both ways out work', async () => {
  await createService().enable(wish);
  // A second service on the same store is the app after a restart: its snapshot is empty, but the
  // record of `g1` is still there. With no answer from the server, that record becomes the pending
  // generation.
  const service = createService();
  server.fates.GET = ['lost before'];
  await service.refreshOwn();
  expect(service.getSnapshot()).toMatchObject({
    status: 'unconfirmed',
    pending: { generation: 'g1', origin: 'restored' },
  });
  await service.disable();
  expect(server.own).toBeNull();
});

test('after switching off, the newer availability of another phone shows', async () => {
  const service = createService();
  await service.enable(wish);
  server.own = { generation: 'other phone', expiresAt: START + 60 * MINUTE_MS };
  await service.disable();
  // `disable` doesn't wait for the check it starts afterwards, so the other phone's availability
  // shows a little later.
  await vi.waitFor(() => expect(service.getSnapshot().own?.generation).toBe('other phone'));
});

describe('before a sign-out', () => {
  test('what this phone has shown is hidden', async () => {
    const service = createService();
    await service.enable(wish);
    expect(await service.beforeLogout()).toBeNull();
    expect(server.own).toBeNull();
  });

  test('what no record tells of is mentioned, and hidden when the member asks for it', async () => {
    const service = createService();
    server.own = { generation: 'other phone', expiresAt: START + 60 * MINUTE_MS };
    await service.refreshOwn();
    // No record and nothing pending means that this phone has nothing of its own to end. No DELETE
    // is sent, and the known end is reported; `all` adds the generation from the snapshot.
    expect(await service.beforeLogout()).toEqual({ until: START + 60 * MINUTE_MS });
    expect(server.own).not.toBeNull();
    expect(await service.beforeLogout({ all: true })).toBeNull();
    expect(server.own).toBeNull();
  });

  test.each(['lost before', 429, 400] as const)(
    'the member hears that %s may leave them visible',
    async (fate) => {
      const service = createService();
      await service.enable(wish);
      server.fates.DELETE = [fate];
      // Nothing is in doubt before the DELETE, so the end known from the enable, 18:00, can be
      // named.
      expect(await service.beforeLogout()).toEqual({ until: START + 60 * MINUTE_MS });
    },
  );
});

test('whoever was signed out while this phone showed them hears of it at a later clear', async () => {
  const service = createService();
  await service.enable(wish);
  server.fates.DELETE = ['lost before'];
  await service.beforeLogout();
  accountId = null;
  accountChanges.call();
  await service.onSignedOut();
  expect(stored()).toBeNull();
  // The record is gone, but it is still known that somebody was left visible; until when is not,
  // hence null. That is told only while nobody is signed in, so the next member doesn't hear of
  // it.
  expect(await service.beforeLogout()).toEqual({ until: null });
  accountId = 'marek';
  accountChanges.call();
  expect(await service.beforeLogout()).toBeNull();
});

test('an answer for the last member reaches nobody else', async () => {
  const service = createService();
  const { until, release } = held();
  server.fates.PUT = [until];
  const enabling = service.enable(wish);
  // Waits until the request has left, since the case is an answer that comes back after the member
  // has changed.
  await vi.waitFor(() => expect(server.asked).toContain('PUT'));
  accountId = 'marek';
  accountChanges.call();
  release();
  expect(await enabling).toEqual({ kind: 'failed', reason: 'signed-out' });
  expect(service.getSnapshot()).toMatchObject({ accountId: 'marek', own: null });
  expect(await service.localGeneration()).toBeNull();
});

test('before a sign-out nobody names the end of an availability whose extension is in doubt', async () => {
  const service = createService();
  await service.enable(wish);
  // Two fates, because the PUT is repeated once. The server now runs `g2` until 20:00, while the
  // phone knows only `g1` until 18:00.
  server.fates.PUT = ['lost after', 'lost after'];
  await service.enable(untilEight);
  server.fates.DELETE = ['lost before'];
  // At 18:01 the known end has passed. Were it relied on, the sign-out would report nobody
  // visible, though the server goes on until 20:00.
  passTime(61 * MINUTE_MS);
  expect(await service.beforeLogout()).toEqual({ until: null });
});

describe('the member’s own meetings', () => {
  const at1900 = START + 120 * MINUTE_MS;
  // Ten minutes before the meeting at 19:00, which is where the availability until 20:00 is cut.
  const at1850 = START + 110 * MINUTE_MS;

  test('a meeting starred later shortens the availability once', async () => {
    const service = createService();
    await service.enable(untilEight);
    meetings = meetingAt(at1900);
    engineJobs.call();
    await vi.waitFor(() =>
      expect(service.meetingState.getSnapshot().notice).toEqual({
        type: 'shortened',
        endMs: at1850,
      }),
    );
    expect(service.getSnapshot().own).toMatchObject({
      expiresAt: at1850,
      clampedBy: { meetingStartMs: at1900 },
    });
    const sent = server.asked.length;
    await service.reconcileMeetings();
    // The availability ends before the meeting already, so a second look sends nothing.
    expect(server.asked).toHaveLength(sent);
  });

  test('what could not be shortened is switched off when the meeting comes', async () => {
    const service = createService();
    await service.enable(untilEight);
    meetings = meetingAt(at1900);
    server.fates.GET = ['lost before'];
    await service.reconcileMeetings();
    expect(service.meetingState.getSnapshot().notice).toEqual({ type: 'correction-failed' });
    // It is 18:50 now, the moment at which the availability should have been cut, and it still
    // runs until 20:00.
    passTime(110 * MINUTE_MS);
    await service.reconcileMeetings();
    expect(server.own).toBeNull();
    expect(service.meetingState.getSnapshot().notice).toMatchObject({ type: 'disabled' });
  });

  test('during one the member is asked first, and a skipped one is remembered', async () => {
    const service = createService();
    // Runs from 16:50 to 18:20, so it is under way at 17:00. The enable is refused before a
    // request is sent, and goes through once occurrence 7 is named as skipped.
    meetings = meetingAt(START - 10 * MINUTE_MS);
    expect(await service.enable(wish)).toEqual({ kind: 'failed', reason: 'in-meeting' });
    expect(server.asked).toEqual([]);
    expect(await service.enable(wish, [7])).toMatchObject({ kind: 'ok' });
    await service.reconcileMeetings();
    expect(server.own).not.toBeNull();

    // The next sheet has to ask again.
    await service.disable();
    await vi.waitFor(() =>
      expect(service.meetingState.getSnapshot().context).toMatchObject({ skipped: [] }),
    );
  });

  test('a plan that can’t be read holds nobody up, but is mentioned', async () => {
    const service = createService();
    meetings = null;
    expect(await service.enable(wish)).toMatchObject({ kind: 'ok' });
    expect(service.meetingState.getSnapshot().notice).toEqual({ type: 'read-failed' });
  });

  test('the availability of another phone is left alone', async () => {
    const service = createService();
    server.own = { generation: 'other phone', expiresAt: START + 180 * MINUTE_MS };
    await service.refreshOwn();
    // This meeting begins right now and would end an availability of this phone. Without a record
    // of its own the phone doesn't touch what is running.
    meetings = meetingAt(START);
    await service.reconcileMeetings();
    expect(server.own).not.toBeNull();
  });
});
