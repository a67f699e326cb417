/*
 * Runs the real AccountService against a store in memory and a server of mocks, and checks the
 * answers, the published state and what is left in the store. Each test starts with an empty
 * store, a fixed clock and a server that never answers, then sets up only the endpoints it needs.
 * startApp plays a restart: it builds a new service over the same store, so only what was stored
 * survives. Many tests rest on lost answers, where the service must neither claim success nor
 * forget what it sent.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import type { ApiError } from '@/api/call';
import { AccountService } from './AccountService';
import type { Account, AccountMe, AuthApi, SessionGrant, TicketGrant } from './api/authApi';
import { NO_NOTICES } from './api/noticesApi';
import { CLEAR_HOLD_MS } from './ClearBreak';
import { DELETION_OP_TTL_MS } from './deletionOperation';
import { LATE_REQUEST_MS } from './pendingCodes';
import { buildRecoveryCode } from './recoveryCode';
import { NO_STANDING } from './standing';
import { keystore, secureStore } from './testing/memorySecureStore';
import { DELETION_OP_KEY, SESSION_KEY, TICKET_KEY } from './vault/secretKeys';
import { clearAccountSecrets, createSecureVault, onAccountSecretsWipe } from './vault/secureVault';

vi.mock('@/device/secureStore', () => import('./testing/memorySecureStore'));

/**
 * Stands for a lost answer: the request may or may not have reached the server.
 */
const NO_ANSWER = { kind: 'network' } as const;
const DONE = { kind: 'ok', data: null } as const;

/**
 * Without a code of its own a refusal is named after its status, so refusal(404) carries
 * 'http_404'.
 */
const refusal = (status: number, code = `http_${status}`): ApiError => ({
  kind: 'error',
  status,
  code,
  retryAfterSeconds: null,
  attemptsLeft: null,
});

/**
 * The default 'OLD' is not the ref of a code prepared in a test, so a new code counts as in force
 * only when a test passes its ref here.
 */
const account = (id: string, recoveryRef = 'OLD'): Account => ({
  id,
  phoneMasked: `+48 *** ${id}`,
  createdAt: 0,
  recoveryRef,
});

/**
 * The access token names its account, so a test can tell from 'access-1' whose session was given
 * back.
 */
const grantFor = (of: Account): { kind: 'ok'; data: SessionGrant } => ({
  kind: 'ok',
  data: { access: `access-${of.id}`, refresh: 'refresh', accessExpiresAt: 0, account: of },
});

const me = (of: Account): { kind: 'ok'; data: AccountMe } => ({
  kind: 'ok',
  data: {
    ...of,
    consentsRequired: [],
    deletion: null,
    standing: NO_STANDING,
    notices: NO_NOTICES,
  },
});

/** A server that answers nothing until a test tells it what to answer. */
function silentServer() {
  // An endpoint that a test has not set up behaves like a lost answer instead of failing the test
  // by returning undefined.
  const endpoint = () => vi.fn().mockResolvedValue(NO_ANSWER);
  return {
    ticket: endpoint(),
    register: endpoint(),
    startFresh: endpoint(),
    login: endpoint(),
    recover: endpoint(),
    refresh: endpoint(),
    logout: endpoint(),
    me: endpoint(),
    logoutAll: endpoint(),
    deleteAccount: endpoint(),
    cancelDeletion: endpoint(),
    exportData: endpoint(),
    deletionStatus: endpoint(),
    changeRecoveryCode: endpoint(),
  } satisfies AuthApi;
}

let server: ReturnType<typeof silentServer>;
let service: AccountService;
/**
 * Does nothing at first, so that startApp can call it before any service exists.
 */
let stopWipes = () => {};
let now: number;
/**
 * Not reset between tests or restarts, so ids and codes made after a restart differ from those
 * made before it.
 */
let randomCalls = 0;
const isClearing = vi.fn<() => Promise<boolean>>();
const signedOut = vi.fn();
const onAccountDeleted = vi.fn<(accountId: string) => Promise<void>>();

/** Starting the app again keeps what the phone has stored and nothing else. */
async function startApp() {
  // Detaches the service before this one from wipes; otherwise an app that has ended would still
  // react to them.
  stopWipes();
  service = new AccountService({
    api: server,
    notices: { blockedList: async () => NO_ANSWER, blockedAppeal: async () => NO_ANSWER },
    vault: createSecureVault(),
    // The bytes are all alike within one call and differ from those of the call before, so two
    // codes made in a test can be told apart.
    randomBytes: (count) => new Uint8Array(count).fill(++randomCalls),
    randomId: () => `id-${++randomCalls}`,
    // Reads the variable at each call, so a test moves time simply by changing it.
    now: () => now,
    isClearing,
    signOutHooks: [
      () => {
        // Fails at every sign-out, so the hook after it shows that one broken feature does not
        // keep the others from being told.
        throw new Error('This feature fails');
      },
      signedOut,
    ],
    onAccountDeleted,
  });
  // Registered before init, so a wipe that happens during the start is noticed as well.
  stopWipes = onAccountSecretsWipe(service.wipe);
  await service.init();
}

/**
 * Brings the service to the point where a phone number is proven. The kind decides what may
 * follow: 'register' for a number without an account, 'login' for one that has one.
 */
async function proveNumber(kind: TicketGrant['kind'], phoneMasked = '+48 *** 1') {
  server.ticket.mockResolvedValue({
    kind: 'ok',
    data: { kind, ticketId: `t${now}`, expiresAt: 0 },
  });
  const request = { challengeId: 'c', challengeSecret: 's', ticketSecret: 'secret', phoneMasked };
  expect(await service.exchangeTicket(request)).toEqual({ kind: 'ok', ticketKind: kind });
}

/**
 * The grant is given once, so a later login in the same test meets whatever the server is set to
 * by then.
 */
async function signIn(as: Account) {
  await proveNumber('login');
  server.login.mockResolvedValueOnce(grantFor(as));
  expect(await service.login('7391')).toEqual({ kind: 'ok' });
}

const state = () => service.getSnapshot();
const status = () => state().status;
const codeStatuses = () => state().pendingCodes.map((code) => code.status);

beforeEach(async () => {
  // This also takes away the answers of the shared mocks, which is why isClearing and
  // onAccountDeleted are set up again below. All of it must come before startApp, which already
  // uses them.
  vi.resetAllMocks();
  keystore.clear();
  now = 1_000_000;
  server = silentServer();
  isClearing.mockResolvedValue(false);
  onAccountDeleted.mockResolvedValue();
  await startApp();
});

afterEach(() => {
  // Puts back the store functions that a test replaced; otherwise a broken keystore would leak
  // into the next test.
  vi.restoreAllMocks();
  vi.useRealTimers();
});

it('is read once for a whole list of people, and tells only what is new', async () => {
  await signIn(account('1'));
  const told = vi.fn();
  service.subscribe(told);
  const read = vi.spyOn(secureStore, 'get');
  // 200 calls at once, as from a long list on screen, have to share a single read of the store.
  await Promise.all(Array.from({ length: 200 }, () => service.init()));
  expect(read.mock.calls.filter(([key]) => key === TICKET_KEY)).toHaveLength(1);
  // Nothing changed since the sign-in, so subscribers must not be disturbed.
  expect(told).not.toHaveBeenCalled();
});

describe('a new account', () => {
  const consents = [{ kind: 'terms', version: 1 }] as const;

  it('is made with the code shown before, and outlives a restart', async () => {
    await proveNumber('register');
    // Without a prepared code there is nothing to recover the account with, so the request must
    // not even be sent.
    expect(await service.register('7391', [...consents])).toEqual({ kind: 'error' });
    expect(server.register).not.toHaveBeenCalled();

    const code = await service.preparePendingCode('register');
    // The account comes back with the ref of the prepared code, which proves that code to be in
    // force.
    server.register.mockResolvedValue(grantFor(account('1', code.ref)));
    expect(await service.register('7391', [...consents])).toEqual({ kind: 'ok' });
    // The code goes out by its ref and the hash of its secret, next to the ticket secret from
    // proveNumber.
    expect(server.register).toHaveBeenCalledWith(
      'secret',
      '7391',
      expect.objectContaining({ ref: code.ref, secretHash: code.secretHash }),
      consents,
    );
    expect(state()).toMatchObject({ status: 'signed-in', ticket: null, pendingCodes: [] });
    // The proof of the number is used up, so it must leave the store too and not just the state.
    expect(keystore.has(TICKET_KEY)).toBe(false);

    await startApp();
    expect(status()).toBe('signed-in');
    expect(service.currentAccountId()).toBe('1');
  });

  it('is found again when the answer was lost, also after a restart', async () => {
    await proveNumber('register');
    const code = await service.preparePendingCode('register');
    // The server is still silent, so it is unknown whether the account was made.
    expect(await service.register('7391', [...consents])).toEqual({ kind: 'network' });

    await startApp();
    // The attempt is stored with the ticket, so after a restart the app still knows that a
    // registration may have gone through.
    expect(state().ticket).toEqual({ kind: 'register', attempted: 'register' });
    // The same code has to come back, since the server may already hold it; a new one would leave
    // the member with a code that does not work.
    expect(await service.preparePendingCode('register')).toMatchObject({ ref: code.ref });
    // Signing in settles the doubt: the account exists and carries the ref of the sent code.
    server.login.mockResolvedValue(grantFor(account('1', code.ref)));
    expect(await service.login('7391')).toEqual({ kind: 'ok' });
    expect(state().pendingCodes).toEqual([]);
  });

  it('may be tried again when the lost request never arrived', async () => {
    await proveNumber('register');
    await service.preparePendingCode('register');
    await service.register('7391', [...consents]);
    // The ticket is still one for registering, so the server has no account for the number and the
    // lost request did nothing.
    server.login.mockResolvedValue(refusal(409, 'ticket_wrong_kind'));
    expect(await service.login('7391')).toEqual({ kind: 'not-done' });
    expect(state().ticket).toEqual({ kind: 'register', attempted: null });

    // A refusal now says nothing of the request before it: the code may still be in force.
    server.register.mockResolvedValue(refusal(409, 'consents_outdated'));
    await service.register('7391', [...consents]);
    expect(codeStatuses()).toEqual(['sent']);
  });

  it('that replaces another was not made when the old one refuses its PIN', async () => {
    await proveNumber('login');
    await service.preparePendingCode('start-fresh');
    await service.startFresh('7391', [...consents]);
    // The refusal shows which account the server has: the old one, if the PIN refused is the one
    // the replacement was sent with.
    server.login.mockResolvedValue({ ...refusal(403, 'pin_wrong'), attemptsLeft: 4 });
    // This PIN is not the one used for the replacement, so its refusal proves nothing and the
    // attempt stays open.
    expect(await service.login('2580')).toEqual({ kind: 'wrong-pin', attemptsLeft: 4 });
    expect(state().ticket?.attempted).toBe('start-fresh');
    // The replacement was to have this PIN. As it is refused, the old account must still be there.
    expect(await service.login('7391')).toEqual({ kind: 'not-done' });
    expect(state().ticket?.attempted).toBeNull();
    // The attempt is settled by now, so the same refusal is an ordinary wrong PIN.
    expect(await service.login('7391')).toEqual({ kind: 'wrong-pin', attemptsLeft: 4 });
  });

  it('that was made after all leaves nothing to do with the old proof of the number', async () => {
    await proveNumber('register');
    await service.preparePendingCode('register');
    // Here the refusal comes from register: the number has an account by now, so a ticket for
    // registering is of no use and is dropped.
    server.register.mockResolvedValue(refusal(409, 'ticket_wrong_kind'));
    expect(await service.register('7391', [...consents])).toEqual({ kind: 'wrong-kind' });
    expect(state().ticket).toBeNull();
    expect(keystore.has(TICKET_KEY)).toBe(false);
  });

  it('never shows a code that went out for another number', async () => {
    await proveNumber('register', '+48 *** 1');
    const first = await service.preparePendingCode('register');
    await service.register('7391', [...consents]);
    // Another number is proven while the code of the first may still be in force there.
    await proveNumber('register', '+48 *** 2');
    expect((await service.preparePendingCode('register')).ref).not.toBe(first.ref);
    // The first code stays listed under its own number, because its owner may yet need it.
    expect(state().pendingCodes[0]).toMatchObject({ ref: first.ref, phoneMasked: '+48 *** 1' });
  });
});

describe('recovering an account', () => {
  // Built by the app's own function, so it passes the check on typed codes that the nonsense below
  // fails.
  const typed = buildRecoveryCode('0123456789', 'ABCDEFGHJKMNPQRSTVWXYZ0123').display;

  it('shows the new code after a lost answer, and keeps it until it is written down', async () => {
    expect(await service.recover('TV1-nonsense', '7391')).toEqual({ kind: 'code-invalid' });
    await proveNumber('login');
    await service.recover(typed, '7391');
    // The fourth argument is the new code that replaces the typed one. Its answer is lost, so the
    // member has not been shown it yet.
    const newCode = server.recover.mock.calls[0]?.[3];

    server.login.mockResolvedValue(grantFor(account('1', newCode.ref)));
    await service.login('7391');
    // The ref matches, so the code is confirmed, but it stays in the list because nobody has
    // written it down.
    expect(state().pendingCodes).toMatchObject([
      { ref: newCode.ref, status: 'confirmed', accountId: '1' },
    ]);
    // Signing out now would lose the one code that opens the account, so it waits for the
    // acknowledgement.
    expect(await service.logout()).toEqual({ kind: 'pending-code' });
    expect(status()).toBe('signed-in');
    await service.acknowledgePendingCode(newCode.ref);
    expect(await service.logout()).toEqual({ kind: 'ok' });
    expect(status()).toBe('signed-out');
  });

  it('sends another new code when the first one is taken', async () => {
    await proveNumber('login');
    server.recover.mockResolvedValue(refusal(409, 'recovery_ref_taken'));
    expect(await service.recover(typed, '7391')).toEqual({ kind: 'ref-taken' });
    // The ref was taken on the server, so sending the same code once more could only fail again.
    await service.recover(typed, '7391');
    const [first, second] = server.recover.mock.calls.map((call) => call[3].ref);
    expect(second).not.toBe(first);
  });
});

describe('a sign-in that the phone can not keep', () => {
  // Each row holds the expected answer, a description, and what goes wrong. In the first the
  // secrets are wiped, in the second a clear is running, in the third nothing can be written.
  it.each([
    ['clearing', 'the secrets are wiped meanwhile', () => clearAccountSecrets()],
    ['clearing', 'a clear is running', async () => void isClearing.mockResolvedValue(true)],
    [
      'error',
      'the keystore is full',
      async () => void vi.spyOn(secureStore, 'set').mockRejectedValue(new Error('full')),
    ],
  ])('answers "%s" when %s, and gives its token back', async (kind, _, disturb) => {
    await proveNumber('login');
    // The trouble comes after the server was asked and before the phone has stored the session,
    // which is the gap under test.
    server.login.mockImplementation(async () => {
      await disturb();
      return grantFor(account('1'));
    });
    expect(await service.login('7391')).toEqual({ kind });
    // The server has opened a session that the phone can not keep, so it must be closed there as
    // well.
    expect(server.logout).toHaveBeenCalledWith('access-1');
    expect(status()).toBe('signed-out');
    expect(service.session.get()).toBeNull();
    expect(keystore.has(SESSION_KEY)).toBe(false);
    // Only in the second row does the clear still run; after a plain wipe the flag must not be
    // left standing.
    expect(state().clearing).toBe(await isClearing());
  });
});

it('turns a wipe during the ticket exchange into "clearing", and a dead end into "gone"', async () => {
  const request = { challengeId: 'c', challengeSecret: 's', ticketSecret: 't', phoneMasked: null };
  // The server does grant the ticket, but the wipe came first, so storing it would bring a secret
  // back onto a cleared phone.
  server.ticket.mockImplementationOnce(async () => {
    await clearAccountSecrets();
    return { kind: 'ok', data: { kind: 'login', ticketId: 't', expiresAt: 0 } };
  });
  expect(await service.exchangeTicket(request)).toEqual({ kind: 'clearing' });
  expect(state().ticket).toBeNull();

  // 429 and 502 may pass, so the same exchange can be tried again. 410 is final, and the number
  // has to be proven anew.
  for (const [status, kind] of [
    [429, 'retry'],
    [502, 'retry'],
    [410, 'gone'],
  ] as const) {
    server.ticket.mockResolvedValueOnce(refusal(status));
    expect(await service.exchangeTicket(request)).toEqual({ kind });
  }
});

describe('a new recovery code', () => {
  it('is known to be in force once the account is read, though its answer was lost', async () => {
    await signIn(account('1'));
    const code = await service.preparePendingCode('rotate');
    expect(await service.rotateRecoveryCode('7391')).toEqual({ kind: 'network' });
    expect(codeStatuses()).toEqual(['sent']);
    // The account now names the new ref, so the request did arrive although its answer was lost.
    server.me.mockResolvedValue(me(account('1', code.ref)));
    expect(await service.refreshAccount()).toBe('applied');
    expect(state().pendingCodes).toEqual([]);
  });

  it('is in doubt, not refused, while its request may still reach the server', async () => {
    await signIn(account('1'));
    await service.preparePendingCode('rotate');
    // The account still shows the old ref, which alone does not say whether the request failed or
    // is only late.
    server.me.mockResolvedValue(me(account('1')));
    await service.rotateRecoveryCode('7391');
    // One millisecond short of the limit the old ref proves nothing yet; at the limit itself the
    // check counts.
    now += LATE_REQUEST_MS - 1;
    await service.refreshAccount();
    expect(state().pendingCodes[0]?.checkedAfterSend).toBe(false);
    now += 1;
    await service.refreshAccount();
    expect(state().pendingCodes[0]?.checkedAfterSend).toBe(true);
  });

  it('is not taken for one in force when the phone was wiped meanwhile', async () => {
    await signIn(account('1'));
    await service.preparePendingCode('rotate');
    // After a lost answer the account is read to settle the matter, and the wipe falls into that
    // read. The code is then missing from the list, which must not be mistaken for a code that was
    // confirmed.
    server.me.mockImplementationOnce(async () => {
      await clearAccountSecrets();
      return NO_ANSWER;
    });
    expect(await service.rotateRecoveryCode('7391')).toEqual({ kind: 'network' });
  });

  it('that one member has seen and not used is never given to the next', async () => {
    await signIn(account('1'));
    // Prepared and seen but never sent, so the same member may get it again while the next one
    // must not.
    const seen = await service.preparePendingCode('rotate');
    expect((await service.preparePendingCode('rotate')).ref).toBe(seen.ref);
    await service.logout();
    await signIn(account('2'));
    expect((await service.preparePendingCode('rotate')).ref).not.toBe(seen.ref);
  });

  it('of one account is never offered to the next', async () => {
    await signIn(account('1'));
    const first = await service.preparePendingCode('rotate');
    await service.rotateRecoveryCode('7391');
    // The server ends the session, so no sign-out by the member gets to settle the code that was
    // sent.
    server.me.mockResolvedValueOnce(refusal(401, 'session_revoked'));
    await service.refreshAccount();
    expect(state()).toMatchObject({ status: 'signed-out', notice: 'revoked' });

    await signIn(account('2'));
    const second = await service.preparePendingCode('rotate');
    expect(second.ref).not.toBe(first.ref);
    // The code of account 1 is still open, but it is no concern of account 2.
    expect(service.hasUnresolvedCodes()).toBe(false);
    await service.rotateRecoveryCode('7391');
    server.me.mockResolvedValue(me(account('2')));
    now += LATE_REQUEST_MS;
    await service.refreshAccount();
    // Reading account 2 can only judge its own code. The other keeps checkedAfterSend false,
    // however much time has passed.
    expect(state().pendingCodes).toMatchObject([
      { ref: first.ref, accountId: '1', checkedAfterSend: false },
      { ref: second.ref, accountId: '2', checkedAfterSend: true },
    ]);

    // Discarding is limited to the member who signs out; the code of account 1 stays.
    expect(await service.logout({ discardPendingCode: true })).toEqual({ kind: 'ok' });
    expect(state().pendingCodes).toMatchObject([{ ref: first.ref }]);
  });
});

describe('deleting the account', () => {
  // Runs after the outer beforeEach, so every test here starts signed in as account 1.
  beforeEach(() => signIn(account('1')));

  it('signs out, forgets the account and asks about the rest', async () => {
    server.deleteAccount.mockResolvedValue(DONE);
    // A failing cleanup must not turn a finished deletion into an error; it shows up as
    // deletedContactsLeft.
    onAccountDeleted.mockRejectedValue(new Error('A contact is left'));
    expect(await service.deleteAccount('7391')).toEqual({ kind: 'deleted' });
    expect(onAccountDeleted).toHaveBeenCalledWith('1');
    expect(state()).toMatchObject({
      status: 'signed-out',
      deleted: true,
      deletedContactsLeft: true,
    });
    // A wipe also takes away the messages about the deletion, and no key is left in the store.
    await clearAccountSecrets();
    expect(state()).toMatchObject({ deleted: false, deletedContactsLeft: false });
    expect(keystore.size).toBe(0);
  });

  // A row holds the expected answer, what the server says about the operation, what reading the
  // account gives, and the deletionCheck that follows. deleteAccount itself stays silent, so each
  // row is decided by the questions asked afterwards.
  it.each([
    ['deleted', { kind: 'ok', data: { deletedAt: 1 } }, NO_ANSWER, null],
    ['not-deleted', refusal(404), me(account('1')), 'not-deleted'],
    ['undetermined', refusal(404), NO_ANSWER, 'unknown'],
    ['network', NO_ANSWER, NO_ANSWER, null],
  ])('without an answer ends as "%s"', async (kind, deletionStatus, read, deletionCheck) => {
    server.deletionStatus.mockResolvedValue(deletionStatus);
    server.me.mockResolvedValue(read);
    expect(await service.deleteAccount('7391')).toEqual({ kind });
    expect(state()).toMatchObject({ deletionCheck, deleted: kind === 'deleted' });
  });

  it('repeats a request under its first id, and gives up asking after a day', async () => {
    await service.deleteAccount('7391');
    now += 1000;
    // A wrong PIN is a clear refusal of the repeat only. The first request is still in doubt, so
    // its operation comes back with its own time of 1,000,000.
    server.deleteAccount.mockResolvedValue(refusal(403, 'pin_wrong'));
    expect(await service.deleteAccount('0000')).toMatchObject({ kind: 'wrong-pin' });
    const [first, second] = server.deleteAccount.mock.calls.map((call) => call[2]);
    expect(second).toBe(first);

    server.deletionStatus.mockResolvedValue(refusal(404));
    // The age is counted from the first request: here it equals the limit exactly, so the question
    // is still asked, and one millisecond later it is given up.
    now = 1_000_000 + DELETION_OP_TTL_MS;
    await startApp();
    expect(state().deletionCheck).toBe('unknown');
    now += 1;
    await startApp();
    expect(state().deletionCheck).toBeNull();
    // The start before this one dropped the operation, so there must be nothing left to ask about.
    server.deletionStatus.mockClear();
    await startApp();
    expect(server.deletionStatus).not.toHaveBeenCalled();
  });

  it('leaves another account signed in when the first one turns out to be deleted', async () => {
    // The answer is lost, so the operation of account 1 stays on the phone through the sign-out
    // that follows.
    await service.deleteAccount('7391');
    await service.logout();
    await signIn(account('2'));
    server.deletionStatus.mockResolvedValue({ kind: 'ok', data: { deletedAt: 1 } });
    // The regular refresh also looks into the pending deletion, and this is where it learns that
    // account 1 is gone.
    await service.refreshAccountThrottled();
    expect(onAccountDeleted).toHaveBeenCalledWith('1');
    expect(state()).toMatchObject({ status: 'signed-in', deleted: false });
  });
});

describe('signing out', () => {
  it('tells every feature once, also when one of them fails', async () => {
    // The one call comes from the start in beforeEach: a phone without a session tells the
    // features that nobody is signed in.
    expect(signedOut).toHaveBeenCalledTimes(1);
    // Starting again with nothing changed must not tell them a second time.
    await service.init();
    await signIn(account('1'));
    expect(signedOut).toHaveBeenCalledTimes(1);
    await service.logout();
    expect(signedOut).toHaveBeenCalledTimes(2);
  });
});

describe('a clear of the phone', () => {
  it('keeps the account still until it ends', async () => {
    await signIn(account('1'));
    // The id has to be handed back to afterClear, which ends the hold on the account.
    const { clearId } = await service.beforeClear();
    expect(server.logout).toHaveBeenCalledWith('access-1');
    expect(state().clearing).toBe(true);
    const read = service.refreshAccount();
    // Gives the read a real chance to reach the server; without the pause the check below would
    // pass even if nothing held it back.
    await new Promise((resolve) => setTimeout(resolve, 5));
    expect(server.me).not.toHaveBeenCalled();

    // A clear that failed must release the account too, or the waiting read would never finish.
    await service.afterClear(clearId, { failed: true });
    await read;
    expect(state()).toMatchObject({ status: 'signed-out', clearing: false });
  });

  it('that never reports its end lets the account go on in the end', async () => {
    vi.useFakeTimers();
    await service.beforeClear();
    const next = service.dropTicket();
    // No afterClear comes, so only the time limit can let the waiting dropTicket through.
    await vi.advanceTimersByTimeAsync(CLEAR_HOLD_MS);
    await next;
    expect(state().clearing).toBe(false);
  });
});

describe('a clear that was to follow a sign-out from all devices', () => {
  const isLeft = () => service.clearWish.isLeft();
  beforeEach(async () => {
    await signIn(account('1'));
    await service.clearWish.make();
    // Until the app ends, whoever has asked for it waits for the answer.
    expect(await isLeft()).toBe(false);
  });

  it('is still wanted at the next start, and after the server has ended the session', async () => {
    // The phone can not read its secrets, so this start fails and the wish is not known yet.
    vi.spyOn(secureStore, 'get').mockRejectedValue(new Error('keystore is busy'));
    await startApp().catch(() => undefined);
    vi.restoreAllMocks();
    expect(await isLeft()).toBe(false);
    // The same service can be started again once the store answers, and only then does the wish
    // turn up.
    await service.init();
    expect(await isLeft()).toBe(true);
    // A session ended by the server is no decision of the member, so the wish outlasts it.
    await service.session.call(async () => refusal(401, 'session_revoked'));
    expect(await isLeft()).toBe(true);
    expect((await service.beforeClear()).areOthersInDoubt).toBe(true);
  });

  // Run with the same account and with another, since either may have new data on the phone that
  // the old wish must not remove.
  it.each(['1', '2'])('takes nothing from account %s, signed in later', async (id) => {
    await service.session.call(async () => refusal(401, 'session_revoked'));
    await startApp();
    // Not even when the phone can't forget the wish at once.
    const busy = vi.spyOn(secureStore, 'delete').mockRejectedValue(new Error('keystore is busy'));
    const set = secureStore.set;
    // Only writes of an empty value fail, so the new session can be stored while the wish can be
    // neither deleted nor blanked.
    vi.spyOn(secureStore, 'set').mockImplementation(async (key, value) => {
      if (value === '') throw new Error('keystore is busy');
      await set(key, value);
    });
    await signIn(account(id));
    busy.mockRestore();
    // Deleting works again, but blanking still fails; the wish left from before the sign-in must
    // not count after this start.
    await startApp();
    expect(await isLeft()).toBe(false);
    await service.session.call(async () => refusal(401, 'session_revoked'));
    expect(await isLeft()).toBe(false);
  });

  it('is off once the member has signed out and kept the data', async () => {
    // The restart makes the wish one that is left over; signing out with the data kept then
    // withdraws it.
    await startApp();
    await service.logout();
    expect(await isLeft()).toBe(false);
  });
});

it('stays signed out when the phone can not delete the stored session', async () => {
  await signIn(account('1'));
  // The entry can not be deleted, so the sign-out has to hold across a restart by some other
  // means.
  vi.spyOn(secureStore, 'delete').mockRejectedValue(new Error('keystore is busy'));
  await service.logout();
  await startApp();
  expect(status()).toBe('signed-out');
});

it('stays signed out when the server ends the session while the phone reads its secrets', async () => {
  await signIn(account('1'));
  // The real function is kept, so the replacement can still read instead of calling itself.
  const read = secureStore.get;
  vi.spyOn(secureStore, 'get').mockImplementation(async (key) => {
    // The session ends in the middle of init, after the start has begun to read. It is not
    // awaited, so both run side by side, and init must not bring the ended session back.
    if (key === DELETION_OP_KEY) service.session.call(async () => refusal(401, 'session_revoked'));
    return read(key);
  });
  await service.init();
  expect(state()).toMatchObject({ status: 'signed-out', notice: 'revoked' });
});

it('reads the account quietly, and again only after six hours', async () => {
  await signIn(account('1'));
  // The server does not answer, yet offline stays false because this read is quiet. It does not
  // count as a read either, so the next call asks again.
  await service.refreshAccountThrottled();
  expect(state().offline).toBe(false);
  server.me.mockResolvedValue(me(account('1')));
  await service.refreshAccountThrottled();
  // One millisecond before six hours no request may go out: the two calls are the failed one and
  // the first success.
  now += 6 * 60 * 60 * 1000 - 1;
  await service.refreshAccountThrottled();
  expect(server.me).toHaveBeenCalledTimes(2);
  // At exactly six hours the read is due again.
  now += 1;
  await service.refreshAccountThrottled();
  expect(server.me).toHaveBeenCalledTimes(3);
});
