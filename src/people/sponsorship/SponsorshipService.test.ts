/*
 * Drives the real service and api client through a replaced transport, account and clock. Each
 * request is noted in `asked` and then answered by the current `answer`, which a test swaps to
 * play out refusals, lost answers and slow reads. The cases cover the member's own offer, the
 * paged list of sponsors and the outcomes for admins.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import type { SessionManager } from '@/account/session/SessionManager';
import type { OfferFields } from './records';
import { SponsorshipService } from './SponsorshipService';
import { createSponsorshipApi, type SponsorFilters } from './sponsorshipApi';

/**
 * `lost` makes the transport throw, as when the connection breaks before an answer arrives.
 */
type Answer = { status?: number; body?: unknown } | 'lost';

const OFFER: OfferFields = {
  fellowships: ['AH', 'AA'],
  city: null,
  remoteOk: true,
  stepsDone: 12,
  capacity: 2,
  contact: { call: true, sms: false, whatsapp: false },
  note: 'Chętnie pomogę.',
};
/**
 * The fellowships stand in another order than in `OFFER`, so finding a publication again works
 * only if the comparison ignores their order.
 */
const sentOffer = {
  fellowships: ['AA', 'AH'],
  city: null,
  remote_ok: true,
  steps_done: 12,
  capacity: 2,
  contact: OFFER.contact,
  note: OFFER.note,
};
const NO_FILTERS: SponsorFilters = { city: null, remote: false, fellowship: null };

const time = '2026-03-01T10:00:00Z';
/**
 * Null gives a state without an offer; an object overrides single fields of the usual one.
 */
const state = (offer: object | null) => ({
  body: {
    can_sponsor: true,
    verified: true,
    permission: { granted_at: time, group: null },
    offer: offer && {
      ...sentOffer,
      status: 'active',
      confirmed_at: time,
      confirm_due_at: time,
      hidden_at: time,
      ...offer,
    },
    server_time: time,
  },
});
const refused = (status: number, code: string) => ({ status, body: { code } });

let accountId: string | null;
let now: number;
let answer: (method: string, query: URLSearchParams) => Answer | Promise<Answer>;
const asked: string[] = [];

function createService() {
  const api = createSponsorshipApi('https://server.test', async (address, init) => {
    const { pathname, searchParams } = new URL(address);
    const method = init?.method ?? 'GET';
    // Noted before the answer is awaited, so a test can see that a request is out while its answer
    // is held back.
    asked.push(`${method} ${pathname}`);
    const given = await answer(method, searchParams);
    if (given === 'lost') throw new Error('No answer');
    // A 204 must have a null body, or the Response constructor throws. A missing status means 200.
    return new Response(given.body === undefined ? null : JSON.stringify(given.body), given);
  });
  return new SponsorshipService(
    api,
    {
      currentAccountId: () => accountId,
      subscribe: () => () => undefined,
      refreshAccount: async () => 'none',
      session: {
        call: (request: (access: string) => unknown) => request('access'),
      } as unknown as SessionManager,
    },
    () => 'seed',
    () => now,
  );
}

beforeEach(() => {
  accountId = 'ewa';
  now = 0;
  asked.length = 0;
});

describe('the own offer', () => {
  test('a deleted offer can be published again, and no slow read brings it back', async () => {
    answer = () => state({});
    const service = createService();
    await service.refresh();

    let letRead = () => {};
    // The deletion is answered at once, while the read waits until `letRead` is called.
    answer = (method) =>
      method === 'DELETE'
        ? { status: 204 }
        : new Promise((resolve) => {
            letRead = () => resolve(state({}));
          });
    const slowRead = service.refresh();
    // `letRead` does nothing until the second GET has arrived; calling it earlier would leave the
    // slow read waiting for good.
    await vi.waitFor(() => expect(asked).toHaveLength(2));
    await service.deleteOffer();
    letRead();
    await slowRead;
    // The read began before the deletion and still brings the offer, yet the deletion wins.
    expect(service.getSnapshot()?.offer).toBeNull();
    expect(service.deletedOffer()?.note).toBe(OFFER.note);

    // Another account gets a fresh record, so neither the deleted offer nor the known state is
    // carried over.
    accountId = 'marek';
    expect(service.deletedOffer()).toBeNull();
    expect(service.getSnapshot()).toBeNull();
  });

  // The last column is what a look-up finds once the change has been made: an offer, or null after
  // a deletion.
  test.each<[string, (service: SponsorshipService) => Promise<{ kind: string }>, object | null]>([
    ['a publication', (service) => service.putOffer(OFFER), {}],
    ['a confirmation', (service) => service.confirm(), {}],
    ['a deletion', (service) => service.deleteOffer(), null],
  ])('%s whose answer is lost is looked up', async (_, change, made) => {
    const service = createService();
    answer = (method) => (method === 'GET' ? state(made) : 'lost');
    expect(await change(service)).toMatchObject({ kind: 'ok' });

    // Now the look-up finds the opposite, so the change wasn't made and the first failure stands.
    // A 503 leads to a look-up just as a lost answer does.
    const other = made ? null : {};
    answer = (method) => (method === 'GET' ? state(other) : { status: 503 });
    expect(await change(service)).toEqual({ kind: 'failed', reason: 'network' });
  });

  test('an offer that is gone counts as deleted, but can not be confirmed', async () => {
    answer = () => state({});
    const service = createService();
    await service.refresh();
    // The same refusal is read in two ways: a deletion can work out the state that follows, so
    // nothing is left to do, while a confirmation can't and fails.
    answer = () => refused(404, 'not_found');
    expect(await service.confirm()).toEqual({ kind: 'failed', reason: 'not-found' });
    expect(service.getSnapshot()?.offer).not.toBeNull();
    expect(await service.deleteOffer()).toMatchObject({ kind: 'ok' });
    expect(service.getSnapshot()?.offer).toBeNull();
  });

  // The code counts as well as the status: `http_404` reads `unavailable`, while the `not_found`
  // of the test above reads `not-found`.
  test.each([
    [403, 'sponsor_permission_required', 'permission'],
    [400, 'note_contact', 'note-contact'],
    [400, 'invalid_capacity', 'invalid'],
    [404, 'http_404', 'unavailable'],
    [409, 'profile_required', 'profile'],
  ])('a refusal with %i %s reads %s', async (status, code, reason) => {
    answer = () => refused(status, code);
    expect(await createService().putOffer(OFFER)).toEqual({ kind: 'failed', reason });
  });

  test('Today asks again after ten minutes', async () => {
    // A status that the client doesn't know is read as `unknown` and doesn't fail the whole state.
    answer = () => state({ status: 'a new one' });
    const service = createService();
    expect(await service.isUpToDate()).toBe(true);
    expect(service.getSnapshot()?.offer?.status).toBe('unknown');
    now = 599_999;
    expect(await service.isUpToDate()).toBe(true);
    expect(asked).toHaveLength(1);
    // At exactly 600_000 ms the state no longer counts as fresh, so a request goes out, and its
    // loss gives false.
    now = 600_000;
    answer = () => 'lost';
    expect(await service.isUpToDate()).toBe(false);
  });
});

describe('the list of sponsors', () => {
  const item = (id: string) => ({
    ...sentOffer,
    person_id: id,
    offer_id: 1,
    display: id,
    tag: '1000',
    can_revoke: false,
  });
  // Each character of `ids` becomes one sponsor: "a1" gives the persons a and 1.
  const page = (ids: string, cursor: string | null) => ({
    body: { items: [...ids].map(item), next_cursor: cursor },
  });

  test('is read up to its fourth page, with everybody once', async () => {
    // The request is counted before it is answered, so the pages hold a1, a2, a3 and a4. The
    // cursor is never null, so only the limit of four pages ends the reading, and the repeated a
    // is kept once.
    answer = (_, query) => page(`a${asked.length}`, `after ${query.get('cursor')}`);
    const result = await createService().sponsors('seed', NO_FILTERS);
    expect(result.kind === 'ok' && result.data.map(({ personId }) => personId).join('')).toBe(
      'a1234',
    );
  });

  test('fails as a whole', async () => {
    // Two pages succeed and the third is refused; what was read before is not returned.
    answer = () => (asked.length < 3 ? page('a', 'more') : { status: 429 });
    const result = await createService().sponsors('seed', NO_FILTERS);
    expect(result).toEqual({ kind: 'failed', reason: 'rate-limited' });
  });
});

// A grant whose answer was lost may have been made, so it is `uncertain`. A list changes nothing,
// so the same loss is a plain refusal. A clear refusal reads alike for both.
test.each<[Answer, object, object]>([
  ['lost', { kind: 'uncertain' }, { kind: 'refused', code: 'network' }],
  [{ status: 503 }, { kind: 'uncertain' }, { kind: 'refused', code: 'network' }],
  [refused(403, 'forbidden'), ...twice({ kind: 'refused', code: 'forbidden' })],
  [{ status: 429 }, ...twice({ kind: 'refused', code: 'rate_limited' })],
  [refused(409, 'something_new'), ...twice({ kind: 'refused', code: 'error' })],
])('an admin who gets %j knows what that means', async (given, ofGrant, ofList) => {
  answer = () => given;
  const service = createService();
  expect(await service.grant('CODE', 1)).toEqual(ofGrant);
  expect(await service.groupSponsors(1)).toEqual(ofList);
});

function twice(outcome: object): [object, object] {
  return [outcome, outcome];
}
