/*
 * Runs the real service over the real api client and replaces only the transport, the account and
 * the clock, so each case covers the path from an HTTP answer to the outcome a caller gets. The
 * stubs read `reply`, `accountId` and `now` at the time of each call, so a test steers one service
 * by changing them between calls. What the client posts is parsed into `sent`.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { SessionManager } from '@/account/session/SessionManager';
import { RevealService } from './RevealService';
import { createRevealApi } from './revealApi';

let accountId = 'anna';
let now = 0;
let reply: () => Response;
const sent = vi.fn();
const refreshAccount = vi.fn(async () => 'none' as const);

const service = () =>
  new RevealService(
    createRevealApi('https://server.test', async (_, init) => {
      sent(JSON.parse(String(init?.body)));
      return reply();
    }),
    {
      currentAccountId: () => accountId,
      refreshAccount,
      session: {
        call: (request: (access: string) => unknown) => request('access'),
      } as unknown as SessionManager,
    },
    () => now,
  );

const answers = (status: number, body: unknown, headers?: Record<string, string>) => {
  // Builds a new Response for each request, since a body can be read only once.
  reply = () => new Response(JSON.stringify(body), { status, headers });
};
const shows = (phone: string, provider = 'available') =>
  answers(200, { provider, kind: 'person', data: { phone } });

beforeEach(() => {
  accountId = 'anna';
  now = 1_000_000;
  sent.mockClear();
});

test('a used-up limit stops new people only, for this account only, until it ends', async () => {
  const reveals = service();
  shows('+48 600');
  expect(await reveals.personPhone('available', 'seen')).toEqual({
    kind: 'ok',
    data: { phone: '+48 600' },
  });
  // Blocks new people until 1_000_000 + 120 * 1000 = 1_120_000.
  answers(429, { code: 'reveal_limit' }, { 'Retry-After': '120' });
  expect(await reveals.personPhone('available', 'new')).toEqual({ kind: 'limit' });

  shows('+48 600');
  // Cleared so that the check below proves that the refusal came without a request.
  sent.mockClear();
  // One millisecond before the end of the block.
  now += 119_999;
  // The provider is part of the key: `sponsor:seen` is new, although `available:seen` was shown.
  expect(await reveals.personPhone('sponsor', 'seen')).toEqual({ kind: 'limit' });
  expect(sent).not.toHaveBeenCalled();
  expect(await reveals.personPhone('available', 'seen')).toMatchObject({ kind: 'ok' });
  const access = { join_url: '', meeting_id: '1', passcode: '', contact_phone: '' };
  // Meetings have a block of their own, so the one on people doesn't stop this.
  answers(200, { provider: 'slot_access', kind: 'meeting', data: access });
  expect(await reveals.slotAccess(7)).toEqual({
    kind: 'ok',
    data: { joinUrl: '', meetingId: '1', passcode: '', contactPhone: '' },
  });
  expect(sent).toHaveBeenLastCalledWith({ provider: 'slot_access', target: '7' });

  shows('+48 600');
  accountId = 'marek';
  expect(await reveals.personPhone('available', 'new')).toMatchObject({ kind: 'ok' });
  // The service holds one guard, for the current account. Asking as marek replaced anna's, so her
  // block is gone although its end is still 1 ms away.
  accountId = 'anna';
  expect(await reveals.personPhone('available', 'new')).toMatchObject({ kind: 'ok' });
});

test('a limit without an end lasts an hour', async () => {
  const reveals = service();
  answers(429, { code: 'reveal_limit' });
  await reveals.personPhone('available', 'new');
  shows('+48 600');
  now += 3_599_999;
  expect(await reveals.personPhone('available', 'new')).toEqual({ kind: 'limit' });
  now += 1;
  expect(await reveals.personPhone('available', 'new')).toMatchObject({ kind: 'ok' });
});

// A status from 500 up is judged before the code, hence `network` for a 503 with `reveal_limit`.
// The last two rows are successes whose body is refused: another provider than the one asked for,
// and a blank number.
test.each([
  [429, { code: 'slow_down' }, 'rate-limited'],
  [503, { code: 'reveal_limit' }, 'network'],
  [409, { code: 'consents_required' }, 'consents'],
  [404, {}, 'unavailable'],
  [403, {}, 'error'],
  [200, { provider: 'sponsor', kind: 'person', data: { phone: '1' } }, 'network'],
  [200, { provider: 'available', kind: 'person', data: { phone: ' ' } }, 'network'],
])('an answer %i with %j means %s', async (status, body, kind) => {
  answers(status, body);
  expect(await service().personPhone('available', 'x')).toEqual({ kind });
});
