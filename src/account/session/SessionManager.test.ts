/*
 * Runs SessionManager on a vault over an in-memory key store, with mocks for the server's refresh
 * and logout and a clock that moves when a test sets `now`. The tests begin signed in with
 * SESSION. A call hands its request the access token; a plain 401 leads to a renewal and a second
 * try. The groups follow what can happen on that path: shared renewals, growing waits after
 * failures, sign-outs by the server, and sessions that end or change midway. The last cases read
 * damaged stored sessions.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import type { ApiError, ApiResult } from '@/api/call';
import type { AccessGrant } from '../api/authApi';
import { keystore, secureStore } from '../testing/memorySecureStore';
import { SESSION_KEY } from '../vault/secretKeys';
import { clearAccountSecrets, createSecureVault, onAccountSecretsWipe } from '../vault/secureVault';
import { SessionManager, type StoredSession } from './SessionManager';

// Vitest lifts this above the imports, so the vault gets the in-memory store although its import
// stands further up.
vi.mock('@/device/secureStore', () => import('../testing/memorySecureStore'));

const vault = createSecureVault();
const refresh = vi.fn<(token: string) => Promise<ApiResult<AccessGrant>>>();
const logout = vi.fn<(access: string) => Promise<ApiResult<undefined>>>();
const onForcedSignOut = vi.fn();
let now: number;
let manager: SessionManager;

const SESSION: StoredSession = {
  sessionId: 'one',
  access: 'old',
  refresh: 'refresh-one',
  accessExpiresAt: 0,
  accountId: 'anna',
};

const refusal = (status: number, code: string, retryAfterSeconds: number | null = null) =>
  ({ kind: 'error', status, code, retryAfterSeconds, attemptsLeft: null }) satisfies ApiError;
const renewed = (access: string) =>
  ({ kind: 'ok', data: { access, accessExpiresAt: 99 } }) satisfies ApiResult<AccessGrant>;

/** A server that takes only this access token. */
const accepting = (valid: string) =>
  vi.fn(
    async (access: string): Promise<ApiResult<string>> =>
      access === valid ? { kind: 'ok', data: 'answer' } : refusal(401, 'http_401'),
  );

/**
 * Looks into the key store behind the manager's back, to tell what is stored from what is held in
 * memory.
 */
const storedAccess = () => JSON.parse(keystore.get(SESSION_KEY) ?? '{}').access;

beforeEach(async () => {
  vi.restoreAllMocks();
  // This takes away the answers of refresh and logout too, which is why logout is given its usual
  // one again below.
  vi.resetAllMocks();
  keystore.clear();
  now = 1_000_000;
  logout.mockResolvedValue({ kind: 'ok', data: undefined });
  manager = new SessionManager({
    api: { refresh, logout },
    vault,
    // Reads the variable at each call, so a test moves the clock by assigning to it.
    now: () => now,
    onForcedSignOut,
  });
  // Takes the vault's present generation, since a sign-in that carries an older one is refused.
  await manager.start(SESSION, vault.generation());
});

describe('renewing the token', () => {
  it('shares one renewal among calls refused together, and stores the new token', async () => {
    refresh.mockResolvedValue(renewed('new'));
    const request = accepting('new');
    // Both requests go out with 'old' and are refused before the renewal is done, so they have to
    // join the same one.
    const results = await Promise.all([manager.call(request), manager.call(request)]);
    expect(results).toEqual([
      { kind: 'ok', data: 'answer' },
      { kind: 'ok', data: 'answer' },
    ]);
    expect(refresh.mock.calls).toEqual([['refresh-one']]);
    expect(storedAccess()).toBe('new');
  });

  it('takes the token that another call got while this one was on its way', async () => {
    refresh.mockResolvedValue(renewed('new'));
    let release = () => {};
    const held = new Promise<void>((resolve) => {
      release = resolve;
    });
    const answer = accepting('new');
    const late = manager.call(async (access) => {
      // Holds back the first try until the other call has finished its renewal. The late refusal
      // then concerns a token already replaced, so the second try takes the stored one and asks
      // for no further renewal.
      if (access === 'old') await held;
      return answer(access);
    });
    await manager.call(answer);
    release();
    expect(await late).toEqual({ kind: 'ok', data: 'answer' });
    expect(refresh).toHaveBeenCalledTimes(1);
  });

  it('answers a second refusal as it is', async () => {
    refresh.mockResolvedValue(renewed('new'));
    // No token in use satisfies this request. A refusal after the renewal has to be handed back,
    // or the call would go on renewing without end.
    expect(await manager.call(accepting('none'))).toEqual(refusal(401, 'http_401'));
    expect(refresh).toHaveBeenCalledTimes(1);
    expect(manager.get()?.access).toBe('new');
  });

  it('passes on that the new token could not be stored, and stays usable', async () => {
    refresh.mockResolvedValue(renewed('new'));
    vi.spyOn(secureStore, 'set').mockRejectedValueOnce(new Error('keystore is full'));
    const request = accepting('new');
    await expect(manager.call(request)).rejects.toThrow('keystore is full');
    // The new token isn't taken into use before it is stored, so memory still has the old session
    // and the next call can renew again.
    expect(manager.get()).toEqual(SESSION);
    expect(await manager.call(request)).toEqual({ kind: 'ok', data: 'answer' });
  });
});

describe('after a failed renewal', () => {
  // Gives the waiting time, or the whole result if it is of another kind, so that a failed
  // expectation shows what came instead.
  const wait = async () => {
    const result = await manager.call(accepting('none'));
    return result.kind === 'offline' ? result.retryAfterMs : result;
  };

  it('waits longer each time, asks nothing meanwhile, and begins anew after a success', async () => {
    refresh.mockResolvedValue({ kind: 'network' });
    // The wait doubles from 2000 up to 32,000; the next step would be 64,000 and is cut to 60,000,
    // where it stays.
    for (const expected of [2000, 4000, 8000, 16_000, 32_000, 60_000, 60_000]) {
      refresh.mockClear();
      expect(await wait()).toBe(expected);
      // One millisecond before the end the call still reports a wait and asks the server nothing;
      // the last millisecond opens the way for the next round.
      now += expected - 1;
      expect(await wait()).toBe(1);
      expect(refresh).toHaveBeenCalledTimes(1);
      now += 1;
    }
    refresh.mockResolvedValueOnce(renewed('new'));
    await manager.call(accepting('new'));
    // The successful renewal has reset the steps, so this failure starts from the least wait
    // again.
    expect(await wait()).toBe(2000);
  });

  it('waits as long as the server asks, but never less than the least', async () => {
    refresh.mockResolvedValueOnce(refusal(429, 'http_429', 1));
    // The server asked for 1 second, which is below the first step of 2000, so the step wins.
    expect(await wait()).toBe(2000);
    now += 2000;
    refresh.mockResolvedValueOnce(refusal(429, 'http_429', 30));
    // Here the 30 seconds asked for are more than the second step of 4000.
    expect(await wait()).toBe(30_000);
    now += 30_000;
    refresh.mockResolvedValueOnce(refusal(503, 'http_503'));
    // With no time given by the server the third step applies: waits set by the server have
    // counted as steps too.
    expect(await wait()).toBe(8000);
  });

  it('tries again when the clock was set back', async () => {
    refresh.mockResolvedValue({ kind: 'network' });
    await wait();
    // One day back. If the wait ran by the clock alone, the member would be held off for that day
    // and longer.
    now -= 86_400_000;
    refresh.mockResolvedValue(renewed('new'));
    expect((await manager.call(accepting('new'))).kind).toBe('ok');
  });
});

describe('a sign-out by the server', () => {
  // The columns are where the refusal comes, its status and code, the answer to the caller and the
  // notice given to onForcedSignOut.
  it.each([
    ['call', 401, 'account_frozen', 'frozen', 'frozen'],
    ['call', 401, 'account_blocked', 'blocked', 'blocked'],
    ['call', 401, 'session_revoked', 'signed-out', 'revoked'],
    ['renewal', 403, 'account_frozen', 'frozen', 'frozen'],
    ['renewal', 403, 'account_blocked', 'blocked', 'blocked'],
    ['renewal', 401, 'session_revoked', 'signed-out', 'revoked'],
    ['renewal', 400, 'refresh_invalid', 'signed-out', 'revoked'],
  ])('comes with a %s refused %i %s', async (place, status, code, answer, notice) => {
    refresh.mockResolvedValue(refusal(status, code));
    const request = place === 'call' ? async () => refusal(status, code) : accepting('none');
    // Two calls meet the same refusal, yet the sign-out may be announced just once.
    const results = await Promise.all([manager.call(request), manager.call(request)]);
    expect(results[0]).toEqual({ kind: answer });
    expect(onForcedSignOut.mock.calls).toEqual([[notice]]);
    expect(manager.get()).toBeNull();
    expect(keystore.size).toBe(0);
  });

  // A call's refusal ends the session through its code together with status 401; with 403 or 500
  // the same codes are ordinary answers. In a renewal, 403 with 'account_blocked' does sign out.
  it.each([
    [403, 'account_blocked'],
    [500, 'session_revoked'],
  ])('does not come with a call refused %i %s', async (status, code) => {
    const answer = refusal(status, code);
    expect(await manager.call(async () => answer)).toEqual(answer);
    expect(manager.get()).toEqual(SESSION);
    expect(onForcedSignOut).not.toHaveBeenCalled();
  });
});

describe('a session that changes while something is under way', () => {
  it('discards the answer of a call after a sign-out or another sign-in', async () => {
    const next = { ...SESSION, sessionId: 'two' };
    const signedOut = await manager.call(async () => {
      await manager.signOutLocal();
      return { kind: 'ok', data: 'of nobody' };
    });
    await manager.start(SESSION, vault.generation());
    const replaced = await manager.call(async () => {
      await manager.start(next, vault.generation());
      // This refusal is about the session that has just been replaced. Acting on it would sign out
      // the new one.
      return refusal(401, 'session_revoked');
    });
    expect([signedOut, replaced]).toEqual([{ kind: 'discarded' }, { kind: 'discarded' }]);
    expect(manager.get()).toEqual(next);
    expect(onForcedSignOut).not.toHaveBeenCalled();
  });

  it('drops a renewal overtaken by a wipe, and has the server forget a stored token', async () => {
    // The manager learns of a wipe through this listener, which the test removes at the end so
    // that wipes in later tests don't reach it.
    const stopListening = onAccountSecretsWipe(() => manager.forget());
    refresh.mockImplementationOnce(async () => {
      await clearAccountSecrets();
      return renewed('asked');
    });
    expect(await manager.call(accepting('asked'))).toEqual({ kind: 'discarded' });
    // The wipe came before the new token was stored, and in that case the server isn't asked to
    // end it.
    expect(logout).not.toHaveBeenCalled();

    await manager.start(SESSION, vault.generation());
    refresh.mockResolvedValueOnce(renewed('stored'));
    let wiped: Promise<void> | undefined;
    // The wipe starts in the middle of writing the new token, and the write still goes through.
    vi.spyOn(secureStore, 'set').mockImplementationOnce(async (key, value) => {
      wiped = clearAccountSecrets();
      keystore.set(key, value);
    });
    expect(await manager.call(accepting('stored'))).toEqual({ kind: 'signed-out' });
    // The logout uses the token that was just stored, since the phone is about to lose it.
    expect(logout.mock.calls).toEqual([['stored']]);
    // The wipe has to finish before the store can be expected to be empty.
    await wiped;
    expect(keystore.size).toBe(0);
    stopListening();
  });

  it('does not bring a session back that ended while it was being read', async () => {
    // Not awaited yet, so the sign-out falls between the start of the read and its end.
    const loaded = manager.load();
    await manager.signOutLocal();
    expect(await loaded).toBeNull();
    expect(manager.get()).toBeNull();
  });

  it('stays signed out though the phone can neither delete nor overwrite the session', async () => {
    const failures = [vi.spyOn(secureStore, 'delete'), vi.spyOn(secureStore, 'set')];
    // Both ways of getting rid of the stored session fail once, so the old one is still in the key
    // store after the sign-out.
    for (const failure of failures) failure.mockRejectedValueOnce(new Error('The disk is full'));
    await manager.signOutLocal();
    expect(storedAccess()).toBe('old');
    // The manager must not take up what was left behind. This load also removes it, as deleting
    // works again by now.
    expect(await manager.load()).toBeNull();
    expect(keystore.has(SESSION_KEY)).toBe(false);
  });

  it('refuses a sign-in that a wipe has overtaken', async () => {
    await manager.signOutLocal();
    // Noted before the wipe, as by a sign-in that was already under way; the wipe moves the
    // generation on, and start answers false.
    const before = vault.generation();
    await clearAccountSecrets();
    expect(await manager.start(SESSION, before)).toBe(false);
    expect(manager.get()).toBeNull();
  });
});

// An accountId of the wrong type costs just that field, and unknown fields are dropped, but
// without a usable refresh token the whole session reads as null. toEqual treats an undefined
// field like a missing one.
it.each([
  [JSON.stringify({ ...SESSION, accountId: 5, more: 1 }), { ...SESSION, accountId: undefined }],
  [JSON.stringify({ ...SESSION, refresh: null }), null],
  ['', null],
])('reads the stored session %s', async (stored, session) => {
  keystore.set(SESSION_KEY, stored);
  expect(await manager.load()).toEqual(session);
});
