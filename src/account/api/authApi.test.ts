import { describe, expect, it } from 'vitest';
import { NO_STANDING } from '../standing';
import { scriptedServer } from '../testing/scriptedServer';
import { createAuthApi, parseMe } from './authApi';
import { NO_NOTICES } from './noticesApi';

const DATE = '2026-03-01T10:00:00.123456+01:00';
const AT = Date.UTC(2026, 2, 1, 9, 0, 0, 123);

const ACCOUNT = { id: 'a', phone_masked: '+48 *** 12', created_at: DATE, recovery_ref: 'REF' };
const ME = { ...ACCOUNT, consents_required: [] };
const GROUP = { id: 1, name: 'Poranek', fellowship: 'aa', status: 'active' };
const ROLE = { id: 1, role: 'meeting_admin', status: 'active', granted_at: DATE, group: GROUP };

describe('the account as the server tells it', () => {
  it('reads a bare account and a full one', () => {
    const account = { id: 'a', phoneMasked: '+48 *** 12', createdAt: AT, recoveryRef: 'REF' };
    expect(parseMe(ME)).toEqual({
      ...account,
      consentsRequired: [],
      deletion: null,
      standing: NO_STANDING,
      notices: NO_NOTICES,
    });
    const terms = { kind: 'terms', version: 2, title: 'Regulamin' };
    expect(
      parseMe({
        ...ME,
        consents_required: [terms],
        deletion: { scheduled_at: DATE, due_at: DATE, source: 'web' },
        roles: [ROLE],
        verified: true,
        verified_at: DATE,
        notices: { total: 2, unseen: 1 },
      }),
    ).toEqual({
      ...account,
      consentsRequired: [terms],
      deletion: { scheduledAt: AT, dueAt: AT, source: 'web' },
      standing: {
        roles: [
          {
            id: 1,
            role: 'meeting_admin',
            status: 'active',
            group: { ...GROUP, region: null },
            scopeFellowship: null,
            scopeRegion: null,
            grantedAt: AT,
          },
        ],
        verified: true,
        verifiedAt: AT,
      },
      notices: { total: 2, unseen: 1 },
    });
  });

  it.each([
    ['a day without a time', { created_at: '2026-03-01' }],
    ['an unreadable date', { created_at: '2026-13-01T10:00:00Z' }],
    ['no list of consents', { consents_required: undefined }],
    ['a consent of an unknown kind', { consents_required: [{ kind: 'x', version: 1, title: '' }] }],
    ['a deletion that is a text', { deletion: 'soon' }],
    ['no roles at all', { roles: null }],
    ['an unknown role', { roles: [ROLE, { ...ROLE, role: 'king' }] }],
    ['a group without a name', { roles: [{ ...ROLE, group: { ...GROUP, name: undefined } }] }],
    ['a verification that is neither', { verified: null }],
    ['null for notices', { notices: null }],
  ])('refuses %s', (_, change) => {
    expect(parseMe({ ...ME, ...change })).toBeNull();
  });
});

it('sends what each operation promises', async () => {
  const { transport, sent } = scriptedServer({ status: 204 });
  const api = createAuthApi('https://server.test', transport);
  const code = { ref: 'REF', secretHash: 'HASH', secret: 'never sent' };
  const consents = [{ kind: 'terms', version: 3, title: 'Regulamin' }] as const;
  await api.startFresh('ticket', '2741', code, [...consents]);
  await api.recover('ticket', 'tv1 typed', '2741', code);
  expect(await api.deleteAccount('token', '2741', 'op')).toEqual({ kind: 'ok', data: undefined });
  await api.deletionStatus('a/b');
  expect(sent).toEqual([
    {
      method: 'POST',
      path: '/api/auth/start-fresh',
      authorization: null,
      body: {
        ticket_secret: 'ticket',
        confirm: true,
        pin: '2741',
        recovery_ref: 'REF',
        recovery_secret_hash: 'HASH',
        consents: [{ kind: 'terms', version: 3 }],
      },
    },
    {
      method: 'POST',
      path: '/api/auth/recover',
      authorization: null,
      body: {
        ticket_secret: 'ticket',
        recovery_code: 'tv1 typed',
        pin: '2741',
        new_recovery_ref: 'REF',
        new_recovery_secret_hash: 'HASH',
      },
    },
    {
      method: 'POST',
      path: '/api/account/delete',
      authorization: 'Bearer token',
      body: { pin: '2741', operation_id: 'op' },
    },
    {
      method: 'GET',
      path: '/api/account-deletions/a%2Fb',
      authorization: null,
      body: undefined,
    },
  ]);
});

it('reads the grants, and takes a ticket of an unknown kind for no answer', async () => {
  const answer = (body: unknown) =>
    createAuthApi('https://server.test', scriptedServer({ body }).transport);
  const ticket = { kind: 'login', ticket: 't', expires_at: DATE };
  expect(await answer(ticket).ticket('c', 's', 'h')).toEqual({
    kind: 'ok',
    data: { kind: 'login', ticketId: 't', expiresAt: AT },
  });
  expect(await answer({ ...ticket, kind: 'guest' }).ticket('c', 's', 'h')).toEqual({
    kind: 'network',
  });
  const grant = { access: 'a', refresh: 'r', access_expires_at: DATE, account: ACCOUNT };
  expect(await answer(grant).login('t', '2741')).toMatchObject({
    kind: 'ok',
    data: {
      access: 'a',
      refresh: 'r',
      accessExpiresAt: AT,
      account: { phoneMasked: '+48 *** 12' },
    },
  });
  expect(await answer({ a: { b: 1 } }).exportData('t', '2741')).toEqual({
    kind: 'ok',
    data: '{\n  "a": {\n    "b": 1\n  }\n}',
  });
});
