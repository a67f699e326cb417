/*
 * Tests the account endpoints over real HTTP, from proving a phone number to recovery, deletion
 * and appeals. Each test gets its own server and world, and steers what a phone cannot through the
 * control client: messages to the bot, the clock, lost requests and new document versions. Most
 * tests first call prove for a ticket, then spend the ticket on signing in, registering or
 * recovering, and use the access token from that answer for later calls.
 */
import { createHash } from 'node:crypto';
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { type Control, createControlClient } from '../controlClient';
import { type RunningServer, startServer } from '../startServer';
import { World } from '../world';

/**
 * Gives 64 lowercase hex digits, the form in which the recovery-code endpoint accepts a secret's
 * hash.
 */
const sha256 = (text: string) => createHash('sha256').update(text).digest('hex');

/**
 * Anna has an account in every new world, with this PIN and recovery code. NEW_NUMBER has none, so
 * proving it gives a ticket of the kind "register".
 */
const ANNA = '+48000000101';
const ANNAS_PIN = '4826';
const ANNAS_CODE = 'TV1-M9S3-46Q3-D25V-T4F5-V37E-3S3E-28JT-97KB-6CQ6-H';
const NEW_NUMBER = '+48000000201';
/**
 * Version 1 has to be the current one of each kind, because an older or unknown version is refused
 * as outdated.
 */
const CONSENTS = ['terms', 'privacy', 'sensitive'].map((kind) => ({ kind, version: 1 }));

let server: RunningServer;
let control: Control;

// A new world for each test keeps locks, moved clocks and deleted accounts from reaching the next
// one.
beforeEach(async () => {
  server = await startServer({ world: new World(), app: { folder: '/nowhere' } });
  control = createControlClient(server.url);
});
afterEach(() => server.close());

interface Reply {
  status: number;
  retryAfter: string | null;
  body: Record<string, unknown>;
}

/**
 * Takes the endpoint as method and path in one string, with the path after /api: "GET /account/me"
 * fetches /api/account/me. It answers refusals like any other reply and rejects only when no
 * complete answer arrives, which the tests for lost messages rely on.
 */
async function call(endpoint: string, body?: unknown, access?: unknown): Promise<Reply> {
  const [method, path] = endpoint.split(' ');
  const response = await fetch(`${server.url}/api${path}`, {
    method,
    headers: { 'X-Install-Id': 'phone', ...(access ? { Authorization: `Bearer ${access}` } : {}) },
    body: body === undefined ? undefined : JSON.stringify(body),
  });
  // An endpoint may answer without a body, and JSON.parse would throw on empty text, so that case
  // becomes an empty object.
  const text = await response.text();
  return {
    status: response.status,
    retryAfter: response.headers.get('Retry-After'),
    body: text ? JSON.parse(text) : {},
  };
}

/**
 * Counts up across all tests, so that each proof has its own challenge secret and ticket secret,
 * even for the same number.
 */
let secrets = 0;

/** Goes all the way through the bot; answers the ticket's kind and secret. */
async function prove(phone: string) {
  secrets += 1;
  const secret = `challenge ${secrets}`;
  const ticketSecret = `ticket ${secrets}`;
  const { id } = (await call('POST /auth/phone-challenges', { secret })).body;
  // The bot's code comes from the control client, which shares the number for the newest
  // challenge. That is the one opened just above, as long as proofs do not overlap.
  const code = await control('shareNumber', phone);
  const confirmed = await call(`POST /auth/phone-challenges/${id}/confirm`, { secret, code });
  expect(confirmed).toMatchObject({ status: 200, body: { status: 'verified' } });
  // The exchange carries only the hash of the ticket secret; the later calls present the secret
  // itself.
  const exchange = { challenge_id: id, secret, ticket_hash: sha256(ticketSecret) };
  const ticket = await call('POST /auth/tickets', exchange);
  // The same exchange sent twice has to give the same ticket, so a phone that missed the answer
  // can ask again.
  const again = await call('POST /auth/tickets', exchange);
  expect(again).toEqual(ticket);
  return { kind: ticket.body.kind, ticket_secret: ticketSecret };
}

/**
 * The reference is padded to ten characters, so "A" becomes "A000000000", while the hash is taken
 * of the unpadded letter. Different letters therefore give different references and hashes.
 */
const newAccount = (ticket_secret: string, ref: string) => ({
  ticket_secret,
  pin: '8305',
  recovery_ref: ref.padEnd(10, '0'),
  recovery_secret_hash: sha256(ref),
  consents: CONSENTS,
});

describe('an operation whose answer never came', () => {
  it('was applied: the ticket signs in with the new PIN', async () => {
    const { kind, ticket_secret } = await prove(NEW_NUMBER);
    expect(kind).toBe('register');
    // With the answer lost, the server does the work but fetch rejects; with the request lost, it
    // rejects and nothing has been done. The phone cannot tell the two apart, so these tests show
    // how a following call finds out.
    await control('orderNext', 'POST /api/auth/register', { lost: 'answer' });
    await expect(call('POST /auth/register', newAccount(ticket_secret, 'A'))).rejects.toThrow();

    // Signing in with the ticket that was sent for registering works only because the account now
    // exists.
    const login = await call('POST /auth/login', { ticket_secret, pin: '8305' });
    expect(login.status).toBe(200);
    const me = await call('GET /account/me', undefined, login.body.access);
    expect(me.body).toMatchObject({ recovery_ref: 'A000000000', consents_required: [] });
  });

  it('never arrived: the ticket has no account to sign in to, and still opens one', async () => {
    const { ticket_secret } = await prove(NEW_NUMBER);
    await control('orderNext', 'POST /api/auth/register', { lost: 'request' });
    await expect(call('POST /auth/register', newAccount(ticket_secret, 'A'))).rejects.toThrow();

    // The refused login must not use up the ticket, since the registration below sends the same
    // one.
    const login = await call('POST /auth/login', { ticket_secret, pin: '8305' });
    expect(login).toMatchObject({ status: 409, body: { code: 'ticket_wrong_kind' } });
    const register = await call('POST /auth/register', newAccount(ticket_secret, 'A'));
    expect(register.status).toBe(200);
  });

  it('changed the recovery code: sending the same code again succeeds', async () => {
    const { ticket_secret } = await prove(ANNA);
    const { access } = (await call('POST /auth/login', { ticket_secret, pin: ANNAS_PIN })).body;
    const change = {
      pin: ANNAS_PIN,
      new_recovery_ref: 'B000000000',
      new_recovery_secret_hash: sha256('B'),
    };
    await control('orderNext', 'POST /api/account/recovery-code', { lost: 'answer' });
    await expect(call('POST /account/recovery-code', change, access)).rejects.toThrow();
    // The reference is already taken by now, but by Anna herself and with the same hash, which
    // counts as a repetition and not as a conflict.
    const again = await call('POST /account/recovery-code', change, access);
    expect(again).toMatchObject({ status: 200, body: { recovery_ref: 'B000000000' } });
  });

  it('deleted the account: the operation tells so, and the session is over', async () => {
    const { ticket_secret } = await prove(ANNA);
    const { access } = (await call('POST /auth/login', { ticket_secret, pin: ANNAS_PIN })).body;
    const deletion = { pin: ANNAS_PIN, operation_id: 'op' };
    // The identifier is unknown before the deletion, so the later answer can only come from the
    // request whose reply was lost.
    expect((await call('GET /account-deletions/op')).status).toBe(404);
    await control('orderNext', 'POST /api/account/delete', { lost: 'answer' });
    await expect(call('POST /account/delete', deletion, access)).rejects.toThrow();
    // Asked without an access token, because the session has ended together with the account.
    expect((await call('GET /account-deletions/op')).body).toHaveProperty('deleted_at');
    expect((await call('GET /account/me', undefined, access)).body.code).toBe('session_revoked');
    expect((await prove(ANNA)).kind).toBe('register');
  });
});

it('locks the PIN after five mistakes, for the right one too, until the lock runs out', async () => {
  const { ticket_secret } = await prove(ANNA);
  const login = (pin: string) => call('POST /auth/login', { ticket_secret, pin });
  // Four mistakes count down from 4 to 1 and are answered with 403; the fifth locks the PIN with
  // 423 and a wait of 900 seconds.
  for (const attempts_left of [4, 3, 2, 1]) {
    const body = { code: 'pin_wrong', attempts_left };
    expect(await login('0000')).toMatchObject({ status: 403, body });
  }
  const locked = { status: 423, retryAfter: '900', body: { code: 'pin_locked' } };
  expect(await login('0000')).toMatchObject(locked);
  expect((await login(ANNAS_PIN)).status).toBe(423);
  // Moves the world's clock by 15 minutes, which are the 900 seconds announced above. The same
  // ticket still works afterwards.
  await control('moveClock', 15 * 60_000);
  expect((await login(ANNAS_PIN)).status).toBe(200);
});

describe('the way back with a recovery code', () => {
  const recovery = (ticket_secret: string, recovery_code: string, ref = 'C') => ({
    ticket_secret,
    recovery_code,
    pin: '7150',
    new_recovery_ref: ref.padEnd(10, '0'),
    new_recovery_secret_hash: sha256(ref),
  });

  it('brings the account to the proved number and uses the code up', async () => {
    const { ticket_secret } = await prove(NEW_NUMBER);
    // The code is typed in small letters with spaces for hyphens, and has to be accepted all the
    // same.
    const typed = ANNAS_CODE.toLowerCase().replaceAll('-', ' ');
    const recovered = await call('POST /auth/recover', recovery(ticket_secret, typed));
    expect(recovered.body.account).toMatchObject({
      phone_masked: '+48 ••• ••• 201',
      recovery_ref: 'C000000000',
    });
    // The account has moved: the new number now signs in to it, and Anna's old number is free to
    // register.
    expect((await prove(NEW_NUMBER)).kind).toBe('login');

    const next = await prove(ANNA);
    expect(next.kind).toBe('register');
    // The first recovery replaced the code with C, so the old one no longer leads anywhere and
    // costs one of five attempts. D keeps the new reference apart from C, which is in use.
    const again = await call('POST /auth/recover', recovery(next.ticket_secret, ANNAS_CODE, 'D'));
    expect(again.body).toEqual({ code: 'recovery_code_wrong', attempts_left: 4 });
  });

  it('leads back to an account that a fresh one replaced', async () => {
    const first = await prove(ANNA);
    const login = { ticket_secret: first.ticket_secret, pin: ANNAS_PIN };
    const { access } = (await call('POST /auth/login', login)).body;
    const { ticket_secret } = await prove(ANNA);
    const fresh = { ...newAccount(ticket_secret, 'E'), confirm: true };
    expect((await call('POST /auth/start-fresh', fresh)).status).toBe(200);
    const old = await call('GET /account/me', undefined, access);
    // The session of the replaced account is told that the account is frozen, not that the token
    // is unknown.
    expect(old).toMatchObject({ status: 401, body: { code: 'account_frozen' } });

    const back = await prove(ANNA);
    // The number now opens the fresh account, yet the code finds the old one, as the name in its
    // profile shows.
    const recovered = await call('POST /auth/recover', recovery(back.ticket_secret, ANNAS_CODE));
    const profile = await call('GET /account/profile', undefined, recovered.body.access);
    expect(profile.body.display_name).toBe('Anna · Kraków · AH');
  });
});

it('shows the decisions behind a block to whoever knows the PIN, and takes one appeal', async () => {
  // This member starts out frozen, so the proof gives a ticket of the kind "blocked" in place of
  // one for signing in.
  const { kind, ticket_secret } = await prove('+48000000104');
  expect(kind).toBe('blocked');
  const proof = { ticket_secret, pin: '6174' };
  const wrongPin = await call('POST /auth/blocked-notices', { ...proof, pin: '1111' });
  expect(wrongPin.body.code).toBe('pin_wrong');
  // Taking the notices out leaves the rest to be compared exactly, so a further field in the
  // answer would fail the test.
  const { notices, ...rest } = (await call('POST /auth/blocked-notices', proof)).body;
  expect(rest).toEqual({ frozen: true, banned: false });
  expect(notices).toMatchObject([{ id: 2, kind: 'freeze', appeal: { state: 'available' } }]);

  const appeal = { ...proof, message: 'To nie ja dzwoniłem w nocy.' };
  const sent = await call('POST /auth/blocked-notices/2/appeal', appeal);
  expect(sent.body.appeal).toMatchObject({ state: 'pending', message: appeal.message });
  const again = await call('POST /auth/blocked-notices/2/appeal', appeal);
  expect(again).toMatchObject({ status: 409, body: { code: 'appeal_exists' } });
});

it('lets nobody change a profile before they accept a changed document', async () => {
  const { ticket_secret } = await prove(ANNA);
  const { access } = (await call('POST /auth/login', { ticket_secret, pin: ANNAS_PIN })).body;
  const profile = {
    first_name: ' Hanna ',
    city: '',
    fellowships: ['AH'],
    show_city: true,
    show_fellowships: true,
  };
  // Reads the profile anew at each call, so the changed first name at the end is sent without
  // building another request.
  const save = () => call('PUT /account/profile', profile, access);
  // Raises the terms from version 1 to 2, which leaves Anna owing the new version although she
  // accepted the old one.
  await control('raiseConsent', 'terms');
  expect((await save()).body.code).toBe('consents_outdated');
  const accept = (version: number) =>
    call('POST /account/consents', { consents: [{ kind: 'terms', version }] }, access);
  expect((await accept(1)).body.code).toBe('consents_outdated');
  expect((await accept(2)).body).toEqual({ consents_required: [] });
  // The spaces around the name are gone, and the empty city leaves no gap in the display name.
  expect((await save()).body).toMatchObject({ exists: true, display_name: 'Hanna · AH' });
  profile.first_name = '600 700 800';
  expect((await save()).body.code).toBe('invalid_first_name');
});
