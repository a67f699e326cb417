/*
 * Drives ProfileService through createProfileApi against a scripted server, so a reply's status
 * and body pass through parsing and error sorting before a test sees the outcome. The account side
 * is a small fake built on two module variables: signIn replaces the snapshot, then tells the
 * subscribed listener. That listener exists once a service has been constructed, so
 * serviceAnswering has to come before any signIn. The tests cover failed saves, reading a profile,
 * consents still owed and the return of a held draft.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { type AccountState, INITIAL_ACCOUNT_STATE } from '../accountState';
import type { SessionManager } from '../session/SessionManager';
import { scriptedServer } from '../testing/scriptedServer';
import { ProfileService } from './ProfileService';
import { createProfileApi } from './profileApi';

const PROFILE = {
  exists: true,
  first_name: 'Anna',
  city: null,
  fellowships: ['aa'],
  show_city: false,
  show_fellowships: true,
  tag: '',
  display_name: 'Anna',
  available_fellowships: [{ code: 'aa', name: 'AA' }],
};
const DRAFT = {
  firstName: 'Anna',
  city: '',
  fellowships: [],
  showCity: false,
  showFellowships: false,
};

let state: AccountState;
let changed: () => void;
const setConsentsRequired = vi.fn();

/**
 * Replaces the snapshot before telling the listener, because the service reads the snapshot there
 * to decide whether a held draft still belongs to the member.
 */
function signIn(id: string | null) {
  const account = id === null ? null : { id, phoneMasked: '', createdAt: 0, recoveryRef: '' };
  state = { ...state, status: id === null ? 'signed-out' : 'signed-in', account };
  changed();
}

/**
 * By default the fake session passes a fixed token to the request and hands back its answer. A
 * test that gives its own `call` decides the result without the server being asked.
 */
function serviceAnswering(
  reply: { status?: number; body?: unknown },
  call: unknown = (request: (access: string) => unknown) => request('token'),
) {
  const { transport, sent } = scriptedServer(reply);
  const service = new ProfileService(createProfileApi('https://server.test', transport), {
    getSnapshot: () => state,
    subscribe: (listener) => {
      changed = listener;
      return () => {};
    },
    session: { call } as SessionManager,
    setConsentsRequired,
    refreshAccount: async () => 'none',
  });
  signIn('anna');
  return { service, sent };
}

beforeEach(() => {
  setConsentsRequired.mockReset();
  state = INITIAL_ACCOUNT_STATE;
});

describe('a failed save', () => {
  // The first row shows that status 429 outranks the code, which would otherwise give
  // 'consents-required'. The last shows that an invalid_ code names a field with status 400 but
  // not with 403.
  it.each([
    [429, { code: 'consents_required', retry_after: 9 }, 'rate-limited', { retryAfterSeconds: 9 }],
    [409, { code: 'consents_required' }, 'consents-required', {}],
    [409, { code: 'consents_outdated' }, 'consents-outdated', {}],
    [409, { code: 'tag_space_exhausted' }, 'tag-exhausted', {}],
    [400, { code: 'invalid_city' }, 'invalid', { field: 'city' }],
    [400, { first_name: ['za długie'] }, 'invalid', { field: 'first_name' }],
    [400, 'not a form', 'invalid', { field: 'other' }],
    [403, { code: 'invalid_city' }, 'error', {}],
  ])('answered %i %j is "%s"', async (status, body, kind, more) => {
    const { service } = serviceAnswering({ status, body });
    expect(await service.saveProfile(DRAFT)).toEqual({ kind, ...more });
  });

  it.each([
    [async () => ({ kind: 'offline', retryAfterMs: 1 }), 'network'],
    [async () => ({ kind: 'discarded' }), 'signed-out'],
    [() => Promise.reject(new Error('keystore is full')), 'error'],
  ])('without an answer of its own tells why', async (call, kind) => {
    expect(await serviceAnswering({}, call).service.saveProfile(DRAFT)).toEqual({ kind });
  });
});

it('reads a profile without a city, and refuses one that leaves the city out', async () => {
  expect(await serviceAnswering({ body: PROFILE }).service.loadProfile()).toMatchObject({
    kind: 'ok',
    data: { firstName: 'Anna', city: null, available: [{ code: 'aa', name: 'AA' }] },
  });
  // The schema takes null for no city but not a missing value, and an answer that doesn't fit the
  // schema ends as 'network'.
  const body = { ...PROFILE, city: undefined };
  expect(await serviceAnswering({ body }).service.loadProfile()).toEqual({ kind: 'network' });
});

it('hands on what is still owed after consents were accepted, and nothing after a refusal', async () => {
  const privacy = { kind: 'privacy', version: 2, title: 'Prywatność' } as const;
  const { service, sent } = serviceAnswering({ body: { consents_required: [privacy] } });
  expect(await service.acceptConsents([privacy])).toEqual({ kind: 'ok', data: null });
  // The title stays behind: the server is sent the kind and version alone.
  expect(sent[0]?.body).toEqual({ consents: [{ kind: 'privacy', version: 2 }] });
  expect(setConsentsRequired.mock.calls).toEqual([[[privacy]]]);

  // The mock keeps its count across both services, so one call in total means that the refusal
  // added none.
  await serviceAnswering({ status: 409 }).service.acceptConsents([privacy]);
  expect(setConsentsRequired).toHaveBeenCalledTimes(1);
});

it('gives a held draft back once, and only to the account that was saving it', () => {
  const { service } = serviceAnswering({});
  service.holdDraft('anna', DRAFT, null);
  expect(service.takeDraft('anna')).toMatchObject({ draft: DRAFT, city: null });
  expect(service.takeDraft('anna')).toBeNull();

  // Asking for the wrong account uses the draft up as well, so the rightful one gets null
  // afterwards.
  service.holdDraft('anna', DRAFT, null);
  expect(service.takeDraft('ewa')).toBeNull();
  expect(service.takeDraft('anna')).toBeNull();

  // Nobody asks for the draft in between here: the sign-out by itself drops it, and signing in
  // again as the same member doesn't bring it back.
  service.holdDraft('anna', DRAFT, null);
  signIn(null);
  signIn('anna');
  expect(service.takeDraft('anna')).toBeNull();
});
