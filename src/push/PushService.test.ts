/*
 * Tests PushService together with the real PushPhone and stores, over an in-memory keystore and
 * fakes for the API, the account and the notifications. The fakes read the mutable variables below
 * at the time of each call, so a test changes its world by assigning to them. Before each test
 * they are reset and a new service is started. Calling startApp again within a test drops what the
 * service held in memory but leaves the keystore, which stands for a restart of the app.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { keystore } from '@/account/testing/memorySecureStore';
import { clearAccountSecrets, onAccountSecretsWipe } from '@/account/vault/secureVault';
import type { ApiResult } from '@/api/call';
import type { DeliveredNotification } from '@/device/notifications.contract';
import { Listeners } from '@/frame/state/Listeners';
import type { PushAccount } from './AccountPush';
import { PushPhone } from './PushPhone';
import { PushService } from './PushService';
import type { PushApi, Registration } from './pushApi';
import { createDeviceStore, createPushStore } from './pushStores';

vi.mock('@/device/secureStore', () => import('@/account/testing/memorySecureStore'));

const HOUR = 3_600_000;
const REGISTRATION = '7c9e6679-7425-40de-944b-e07fc1f90ae7';
const EVENT = '0f8fad5b-d9cb-469f-a165-70867728950e';

let now: number;
let token: string;
let permission: 'granted' | 'undetermined' | 'denied';
let signedIn: string | null;
let status: 'loading' | 'signed-in' | 'signed-out';
let shown: DeliveredNotification[];
const accountChanged = new Listeners();
/**
 * A spy, because some tests check that the token is not read at all: reading it may create one.
 */
const readToken = vi.fn(async () => token);
const refreshAccount = vi.fn(async () => 'none' as const);

/**
 * Without a name the code is made from the status, so refused(404) carries 'http_404'. A test
 * passes a name where the service has to tell refusals with the same status apart.
 */
const refused = (code: number, name = `http_${code}`) =>
  ({
    kind: 'error',
    status: code,
    code: name,
    retryAfterSeconds: null,
    attemptsLeft: null,
  }) as const;
/**
 * Agrees to whatever was asked by echoing the kinds. An empty list gives registered: false, as
 * when the last kind is given up.
 */
const registered = ({ kinds }: Registration) => ({
  kind: 'ok' as const,
  data: { registered: kinds.length > 0, id: REGISTRATION, kinds, sendingAvailable: true },
});

const api = {
  get: vi.fn<PushApi['get']>(),
  put: vi.fn<PushApi['put']>(),
  clear: vi.fn<PushApi['clear']>(),
  putDevice: vi.fn<PushApi['putDevice']>(),
};

/**
 * The cast lets the fake have just the members listed here; code under test that needs another one
 * would fail at run time, not at compile time.
 */
const account = {
  currentAccountId: () => signedIn,
  getSnapshot: () => ({ status, account: null }),
  subscribe: accountChanged.add,
  refreshAccount,
  session: {
    // Follows signedIn and not status, so a test that changes one of them usually has to change
    // the other as well.
    get: () => (signedIn ? { accountId: signedIn } : null),
    call: async <Data>(request: (access: string) => Promise<ApiResult<Data>>) => request('access'),
  },
} as unknown as PushAccount;

const notifications = {
  presented: async () => shown,
  dismiss: async (identifier: string) => {
    // Replaces the array before the first await, so a dismissal that the service does not wait for
    // is still visible at once.
    shown = shown.filter(({ request }) => request.identifier !== identifier);
  },
  setChannel: async () => undefined,
  permission: async () => permission,
  requestPermission: async () => permission,
};

let push: PushService;
const startApp = () => {
  push = new PushService({
    api,
    account,
    accountStore: createPushStore(),
    deviceStore: createDeviceStore(),
    phone: new PushPhone(notifications, { read: readToken, onChange: () => () => undefined }),
    tray: notifications,
    fetchChanges: async () => ({ kind: 'network' }),
    // Both clocks read the same variable, so moving it ages registrations and messages alike.
    now: () => now,
    serverNow: () => now,
  });
};

/**
 * The account is already gone when the service is told. The promise is handed back so that a test
 * can start signing out in the middle of a request and wait for it later.
 */
const signOut = () => {
  signedIn = null;
  status = 'signed-out';
  return push.account.signedOut();
};

/**
 * Expires one hour after the current test time. The audience is left out when none is given, as in
 * the messages about meetings, which go to the phone and not to an account's registration.
 */
const content = (kind: string, audience?: string) => ({
  data: {
    v: 1,
    k: kind,
    e: EVENT,
    x: new Date(now + HOUR).toISOString(),
    ...(audience && { a: audience }),
  },
});
/**
 * Addressed by default to the id that the fake server gives out, so it counts as the member's own
 * once a kind is switched on.
 */
const needTalk = (audience = REGISTRATION) => content('1', audience);
const shownAs = (identifier: string, { data }: { data: Record<string, unknown> }) =>
  ({
    date: now,
    request: {
      identifier,
      trigger: null,
      content: { title: '', body: '', data, categoryIdentifier: null },
    },
  }) satisfies DeliveredNotification;

beforeEach(() => {
  // Forgets earlier calls, so that the call counts in each test start from zero.
  vi.clearAllMocks();
  keystore.clear();
  now = 1_800_000_000_000;
  token = 'token-1';
  permission = 'granted';
  signedIn = 'anna';
  status = 'signed-in';
  shown = [];
  api.put.mockImplementation(async (_, body) => registered(body));
  api.putDevice.mockImplementation(async (body) => registered(body));
  api.clear.mockResolvedValue({ kind: 'ok', data: undefined });
  // Comes last, so that the new service starts with an empty keystore and the answers set above.
  startApp();
});

describe('messages for the account', () => {
  it('are asked for and given up one kind at a time, and survive a restart', async () => {
    await push.switchKind('need_talk', true);
    await push.switchKind('announcement', true);
    // The second request names both kinds, not just the new one, and their order is not the order
    // of asking.
    expect(api.put.mock.lastCall?.[1].kinds).toEqual(['announcement', 'need_talk']);
    await push.switchKind('need_talk', false);

    // The restarted service has to learn from the keystore that 'announcement' is on. Giving it up
    // first fails with no answer and leaves it on; the second try gets the default answer and
    // succeeds.
    startApp();
    api.clear.mockResolvedValueOnce({ kind: 'network' });
    await push.switchKind('announcement', false);
    expect(push.getSnapshot()).toMatchObject({ kinds: ['announcement'], problem: 'network' });
    await push.switchKind('announcement', false);
    expect(push.getSnapshot()).toMatchObject({ kinds: [], problem: null, busy: false });
    // With the last kind given up, no record may stay on the phone.
    expect(keystore.size).toBe(0);
    expect([...keystore.values()].join()).not.toContain(token);
  });

  // The name counts only together with its status: 'profile_required' means 'profile' with 403 but
  // 'network' with 503, while a 403 without a known name is a plain 'error'.
  it.each([
    [refused(400, 'consents_required'), 'consents'],
    [refused(403, 'profile_required'), 'profile'],
    [refused(503, 'profile_required'), 'network'],
    [refused(404), 'unavailable'],
    [refused(429), 'rate-limited'],
    [refused(403), 'error'],
  ])('are refused with %j: %s', async (answer, problem) => {
    api.put.mockResolvedValueOnce(answer);
    await push.switchKind('need_talk', true);
    expect(push.getSnapshot()).toMatchObject({ kinds: [], problem, busy: false });
    // Only missing consents make the service read the account again, so one row expects one call
    // and the others none.
    expect(refreshAccount).toHaveBeenCalledTimes(problem === 'consents' ? 1 : 0);
  });

  it('are asked for only by someone signed in who lets the phone show them', async () => {
    permission = 'denied';
    await push.switchKind('need_talk', true);
    expect(push.getSnapshot().problem).toBe('denied');
    // Permission is still denied here, so the 'signed-out' answer shows that the account is
    // checked before the phone's permission.
    signedIn = null;
    await push.switchKind('need_talk', true);
    expect(push.getSnapshot().problem).toBe('signed-out');
    expect(readToken).not.toHaveBeenCalled();
    expect(api.put).not.toHaveBeenCalled();
  });

  it('leave nothing behind when the member signs out before the answer', async () => {
    let signedOut: Promise<void> | undefined;
    // Signs out while the request is under way and lets another member in before the answer. The
    // registration that then succeeds belongs to nobody present and must not show up for 'marek'.
    api.put.mockImplementationOnce(async (_, body) => {
      signedOut = signOut();
      signedIn = 'marek';
      return registered(body);
    });
    await push.switchKind('need_talk', true);
    await signedOut;
    expect(push.getSnapshot()).toMatchObject({ kinds: [], busy: false, problem: null });
    expect(keystore.size).toBe(0);
  });

  it('are renewed after a day and with a new token, and when the server disagrees', async () => {
    // Nothing is registered yet, so a refresh must not even read the token.
    await push.account.refresh();
    expect(readToken).not.toHaveBeenCalled();
    await push.switchKind('need_talk', true);

    // At 23 hours the registration is still fresh and the count stays at 1. One more hour makes
    // 24, and the refresh sends it again.
    now += 23 * HOUR;
    await push.account.refresh();
    expect(api.put).toHaveBeenCalledTimes(1);
    now += HOUR;
    await push.account.refresh();
    expect(api.put).toHaveBeenCalledTimes(2);
    // No time has passed since the last renewal, so the new token alone causes this request.
    await push.account.refresh('token-2');
    expect(api.put.mock.lastCall?.[1]).toEqual({ token: 'token-2', kinds: ['need_talk'] });

    // The phone's token now matches the one last sent. The first sync finds the server in
    // agreement and sends nothing, so the count stays at 3; the second finds the kind missing
    // there and sends it again.
    token = 'token-2';
    api.get.mockResolvedValue(registered({ token, kinds: ['need_talk'] }));
    await push.account.sync();
    expect(api.put).toHaveBeenCalledTimes(3);
    api.get.mockResolvedValue(registered({ token, kinds: [] }));
    await push.account.sync();
    expect(api.put).toHaveBeenCalledTimes(4);
  });
});

describe('messages for the phone', () => {
  it('need no account, and stay when the member signs out', async () => {
    await signOut();
    await push.switchKind('meetings_changed', true);
    await signOut();
    expect(push.getSnapshot().deviceKinds).toEqual(['meetings_changed']);
    // A refusal leaves the kind on, since the server did not agree to drop it.
    api.putDevice.mockResolvedValueOnce(refused(503, 'capacity'));
    await push.switchKind('meetings_changed', false);
    expect(push.getSnapshot()).toMatchObject({
      deviceKinds: ['meetings_changed'],
      problem: 'capacity',
    });
  });

  it('are asked for again when giving them up got no answer', async () => {
    await push.switchKind('meetings_changed', true);
    // Without an answer nobody knows whether the server dropped the kind. It stays on here, and
    // the next refresh sends it again although no day has passed, which brings both sides back in
    // step.
    api.putDevice.mockResolvedValueOnce({ kind: 'network' });
    await push.switchKind('meetings_changed', false);
    await push.device.refresh();
    expect(api.putDevice.mock.lastCall?.[0].kinds).toEqual(['meetings_changed']);
  });

  it('end with a wipe, also one that comes before the answer', async () => {
    const wiped: Promise<void>[] = [];
    // Joins the wipe of the account's secrets to the push service, and keeps the promises so that
    // the test can wait for the clean-up to end.
    const stopListening = onAccountSecretsWipe(() => wiped.push(push.device.wiped()));
    await push.switchKind('meetings_changed', true);
    // One push message and one notification with another kind of identifier: the wipe has to
    // remove the first and leave the second.
    shown = [shownAs(`push:${EVENT}`, content('2')), shownAs('rem:a:d:0', { data: {} })];
    await clearAccountSecrets();
    await Promise.all(wiped);
    expect(api.putDevice.mock.lastCall?.[0]).toEqual({ token, kinds: [] });
    expect(shown.map(({ request }) => request.identifier)).toEqual(['rem:a:d:0']);

    // This time the wipe comes while the request is under way. The server then holds a
    // registration that the phone has forgotten, so a further request with no kinds has to follow.
    api.putDevice.mockImplementationOnce(async (body) => {
      await clearAccountSecrets();
      return registered(body);
    });
    await push.switchKind('meetings_changed', true);
    await Promise.all(wiped);
    stopListening();
    expect(api.putDevice.mock.lastCall?.[0]).toEqual({ token, kinds: [] });
    expect(push.getSnapshot()).toMatchObject({ deviceKinds: [], problem: null, busy: false });
    expect(keystore.size).toBe(0);
  });
});

describe('a message', () => {
  it('is shown to whom it was sent, also while the account is still being read', async () => {
    await push.switchKind('need_talk', true);
    // After the restart the registration id has to come from the keystore, as the account is not
    // known yet.
    startApp();
    status = 'loading';
    signedIn = null;
    const own = shownAs(`push:${EVENT}`, needTalk());
    const foreign = shownAs(`push:${REGISTRATION}`, needTalk(EVENT));
    shown = [own, foreign];
    await push.cleanTray();
    expect(shown).toEqual([own]);
    expect(await push.shouldPresent({ identifier: `push:${EVENT}`, content: needTalk() })).toBe(
      true,
    );
    // Same identifier, but addressed to another registration.
    expect(
      await push.shouldPresent({ identifier: `push:${EVENT}`, content: needTalk(EVENT) }),
    ).toBe(false);
    // Addressed correctly, but the identifier names another event than the payload does.
    expect(
      await push.shouldPresent({ identifier: `push:${REGISTRATION}`, content: needTalk() }),
    ).toBe(false);
  });

  it('is taken back by a later one', async () => {
    // Nothing is registered in this test: taking a message back needs only the event's id, from
    // which the shown identifier is built.
    shown = [shownAs(`push:${EVENT}`, needTalk())];
    expect(
      await push.shouldPresent({
        identifier: '0:1',
        content: { data: { v: 1, k: '0', e: EVENT } },
      }),
    ).toBe(false);
    expect(shown).toEqual([]);
  });

  it('leads somewhere once it is known that it is for who is signed in', async () => {
    await push.switchKind('need_talk', true);
    status = 'loading';
    // Not awaited, because it can't settle yet. tapped subscribes to the account before it returns
    // its promise, so the change announced below is not missed.
    const tap = push.tapped({ identifier: `push:${EVENT}`, content: needTalk() });
    status = 'signed-in';
    accountChanged.call();
    expect(await tap).toEqual({ kind: 'need_talk', eventId: EVENT });

    // Signing out ends the registration, so the same message leads nowhere.
    await signOut();
    expect(await push.tapped({ identifier: `push:${EVENT}`, content: needTalk() })).toBeNull();
  });

  it('about meetings brings them up to date instead of showing', async () => {
    const refresh = vi.fn(async () => 'failed' as const);
    push.setMeetingsRefresh(refresh);
    // The phone is not registered yet, so this message must not cause a refresh. The single call
    // expected at the end comes from the second message.
    expect(await push.shouldPresent({ identifier: '0:1', content: content('2') })).toBe(false);
    await push.switchKind('meetings_changed', true);
    expect(await push.shouldPresent({ identifier: '0:1', content: content('2') })).toBe(false);
    // shouldPresent does not wait for the refresh it starts, so the test has to.
    await vi.waitFor(() => expect(refresh).toHaveBeenCalledTimes(1));
  });

  it('about meetings has them up to date for whoever opens the app, by it or past it', async () => {
    const refresh = vi.fn(async () => 'updated' as const);
    push.setMeetingsRefresh(refresh);
    await push.switchKind('meetings_changed', true);
    // With no message about meetings in the tray, opening the app refreshes nothing.
    await push.cleanTray();
    expect(refresh).not.toHaveBeenCalled();
    shown = [shownAs(`push:${EVENT}`, content('2'))];
    await push.cleanTray();
    // Can be checked at once, because cleanTray waits for the refresh. tapped does not, hence the
    // waitFor below.
    expect(refresh).toHaveBeenCalledTimes(1);
    await push.tapped({ identifier: `push:${EVENT}`, content: content('2') });
    await vi.waitFor(() => expect(refresh).toHaveBeenCalledTimes(2));
  });
});
