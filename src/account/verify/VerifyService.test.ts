/*
 * Runs the verification service against a mocked server, clock and link opener, with the challenge
 * store writing to a keystore in memory. Calling startApp again within a test stands for a restart
 * of the app: the keystore keeps its content while the fields of the service are lost. Answers are
 * queued on the mocks before the call that uses them, and the tests call poll by hand, so no
 * timers run.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import type { TicketAnswer, TicketRequest } from '../SignIn';
import { keystore } from '../testing/memorySecureStore';
import { createSecureChallengeStore } from '../vault/challengeStore';
import { CHALLENGE_KEY } from '../vault/secretKeys';
import { clearAccountSecrets, onAccountSecretsWipe } from '../vault/secureVault';
import type { PhoneVerifyApi } from './phoneVerifyApi';
import { MAX_POLLING_MS, VerifyService } from './VerifyService';

// Vitest hoists this above the imports, so modules loaded by them already get the store in memory.
vi.mock('@/device/secureStore', () => import('../testing/memorySecureStore'));

const api = {
  create: vi.fn<PhoneVerifyApi['create']>(),
  status: vi.fn<PhoneVerifyApi['status']>(),
  confirm: vi.fn<PhoneVerifyApi['confirm']>(),
};
const exchangeTicket = vi.fn<(request: TicketRequest) => Promise<TicketAnswer>>();
const openUrl = vi.fn<(address: string) => Promise<void>>();
const telegramAvailable = vi.fn<() => Promise<boolean>>();

let service: VerifyService;
/**
 * Does nothing at first, because startApp calls it before any service has been registered.
 */
let stopWipes = () => {};
let now: number;
let hasCredentials: boolean;
/**
 * Counts on across restarts and tests, so two secrets are equal only when the service has reused
 * one.
 */
let secrets = 0;

function startApp() {
  // Detaches the previous service, so that a wipe reaches the current one alone.
  stopWipes();
  service = new VerifyService({
    api,
    store: createSecureChallengeStore(),
    randomSecret: () => `secret-${++secrets}`,
    randomInstallId: () => 'install',
    exchangeTicket,
    hasCredentials: () => hasCredentials,
    telegramAvailable,
    openUrl,
    monotonicNow: () => now,
  });
  stopWipes = onAccountSecretsWipe(service.wipe);
}

const state = () => service.getSnapshot();
const phase = () => state().phase;

/**
 * Takes one start and one poll, and leaves the service waiting for a code.
 */
async function reachCode() {
  await service.start();
  api.status.mockResolvedValueOnce({
    kind: 'ok',
    status: 'contact_received',
    phoneMasked: '+48 *** 1',
  });
  await service.poll();
  expect(phase()).toBe('code');
}

const VERIFIED = { kind: 'ok', status: 'verified', phoneMasked: '+48 *** 1' } as const;

beforeEach(() => {
  // Drops the queued answers and the implementations alike, so the defaults must be set again
  // below.
  vi.resetAllMocks();
  keystore.clear();
  now = 0;
  hasCredentials = false;
  telegramAvailable.mockResolvedValue(true);
  openUrl.mockResolvedValue();
  api.create.mockImplementation(async (secret) => ({
    kind: 'ok',
    id: `challenge of ${secret}`,
    expiresAt: 0,
    startUrl: 'https://bot.test',
    startUrlApp: 'tg://bot',
  }));
  // An 'error' leaves the phase as it is, so a poll without a queued answer changes nothing.
  api.status.mockResolvedValue({ kind: 'error' });
  startApp();
});

it('leads from the bot over the code to a ticket, once', async () => {
  await reachCode();
  await service.confirm('12345');
  expect(state().codeProblem).toBe('format');
  expect(api.confirm).not.toHaveBeenCalled();

  // The status is still 'contact_received', so the service goes back to 'code' for another try;
  // any other status would be applied instead.
  api.confirm.mockResolvedValueOnce({
    kind: 'wrong-code',
    status: 'contact_received',
    attemptsLeft: 2,
  });
  await service.confirm('000000');
  expect(state()).toMatchObject({ phase: 'code', codeProblem: 'wrong', attemptsLeft: 2 });

  api.confirm.mockResolvedValueOnce(VERIFIED);
  exchangeTicket.mockResolvedValueOnce({ kind: 'ok', ticketKind: 'login' });
  await service.confirm('123456');
  expect(state()).toMatchObject({
    phase: 'consumed',
    maskedPhone: '+48 *** 1',
    ticketKind: 'login',
  });
  // The challenge goes once the ticket is there, so a restart finds nothing to resume.
  expect(keystore.has(CHALLENGE_KEY)).toBe(false);

  // 'consumed' lasts as long as the credentials do. Without them restore goes back to 'idle', and
  // the empty keystore keeps it there.
  hasCredentials = true;
  await service.restore();
  expect(phase()).toBe('consumed');
  hasCredentials = false;
  await service.restore();
  expect(phase()).toBe('idle');
});

it('asks for the ticket with the same secret until it gets it, also after a restart', async () => {
  await reachCode();
  // A conflict that carries 'verified' leads on to the ticket just as an 'ok' does.
  api.confirm.mockResolvedValue({ kind: 'conflict', status: 'verified' });
  exchangeTicket.mockRejectedValueOnce(new Error('The keystore fails'));
  await service.confirm('123456');
  expect(state()).toMatchObject({ phase: 'verified', ticketProblem: true });
  exchangeTicket.mockResolvedValueOnce({ kind: 'retry' });
  await service.retryTicket();

  startApp();
  // The server calls the challenge consumed, yet the service still asks for the ticket, since an
  // earlier answer may have been lost.
  api.status.mockResolvedValue({ kind: 'ok', status: 'consumed', phoneMasked: null });
  exchangeTicket.mockResolvedValueOnce({ kind: 'gone' });
  await service.restore();
  expect(phase()).toBe('expired');
  // The three calls come from confirm, retryTicket and the poll within restore. One distinct value
  // among them shows that the secret was stored before its first use and read back after the
  // restart.
  const used = exchangeTicket.mock.calls.map(([request]) => request.ticketSecret);
  expect(used).toHaveLength(3);
  expect(new Set(used).size).toBe(1);
});

describe('starting', () => {
  it('opens the bot in the browser when the app link fails, and gives up when both do', async () => {
    // Fails for the app link only; the browser link then gets the default success.
    openUrl.mockRejectedValueOnce(new Error('No app'));
    await service.start();
    expect(openUrl.mock.calls).toEqual([['tg://bot'], ['https://bot.test']]);
    expect(state()).toMatchObject({ phase: 'waiting', canReopen: true });

    // Now both links fail, which drops the challenge and its links, hence canReopen is false.
    openUrl.mockRejectedValue(new Error('No app'));
    await service.reopen();
    expect(state()).toMatchObject({ phase: 'no-telegram', canReopen: false });
  });

  it('without Telegram asks the server for nothing', async () => {
    // A check that fails counts as no Telegram.
    telegramAvailable.mockRejectedValue(new Error('Who knows'));
    await service.start();
    expect(phase()).toBe('no-telegram');
    expect(api.create).not.toHaveBeenCalled();
  });
});

it('resumes after a restart, and ends after fifteen minutes without asking again', async () => {
  await service.start();
  startApp();
  // The time limit counts from the restore, here 5, not from the first start. At 5 +
  // MAX_POLLING_MS the difference equals the limit, which is already enough to expire.
  now = 5;
  await service.restore();
  expect(state()).toMatchObject({ phase: 'waiting', canReopen: false });
  expect(api.status).toHaveBeenCalledTimes(1);
  now += MAX_POLLING_MS;
  await service.poll();
  expect(phase()).toBe('expired');
  expect(api.status).toHaveBeenCalledTimes(1);
});

it.each([
  ['a wipe', () => clearAccountSecrets()],
  ['a reset', async () => service.reset()],
])('%s leaves no trace of what was under way', async (_, interrupt) => {
  // Taken before the override, so that the interrupted request still gets a successful answer,
  // which the service must then ignore.
  const create = api.create.getMockImplementation();
  api.create.mockImplementationOnce(async (secret, installId) => {
    await interrupt();
    return create?.(secret, installId) ?? { kind: 'error' };
  });
  await service.start();
  expect(phase()).toBe('idle');
  expect(openUrl).not.toHaveBeenCalled();

  await service.start();
  // The old request answers VERIFIED only after a new verification has begun. That answer belongs
  // to the one given up, so the new one stays in 'waiting' and no ticket is asked for.
  api.status.mockImplementationOnce(async () => {
    await interrupt();
    await service.start();
    return VERIFIED;
  });
  await service.poll();
  expect(phase()).toBe('waiting');
  expect(exchangeTicket).not.toHaveBeenCalled();
  await interrupt();
  expect(phase()).toBe('idle');
  // The service does not wait for the store to be cleared, so the test has to.
  await vi.waitFor(() => expect(keystore.has(CHALLENGE_KEY)).toBe(false));
});
