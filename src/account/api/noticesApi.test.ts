import { describe, expect, it } from 'vitest';
import { scriptedServer } from '../testing/scriptedServer';
import {
  appealLength,
  appealRefusal,
  clipAppeal,
  createNoticesApi,
  parseNotice,
} from './noticesApi';

const DATE = '2026-03-01T10:00:00Z';
const APPEAL = {
  state: 'available',
  deadline: DATE,
  message: null,
  submitted_at: null,
  outcome: null,
  response: null,
  decided_at: null,
};
const NOTICE = {
  id: 3,
  kind: 'warning',
  source: 'moderation',
  created_at: DATE,
  text: 'Uzasadnienie',
  seen: false,
  appeal: APPEAL,
};
const decided = { ...APPEAL, state: 'decided', outcome: 'upheld', decided_at: DATE };

describe('a notice', () => {
  it('keeps the words it knows and says "other" for newer ones', () => {
    expect(parseNotice({ ...NOTICE, reason: 'money' })).toMatchObject({
      kind: 'warning',
      subject: null,
      reason: 'money',
    });
    expect(
      parseNotice({ ...NOTICE, kind: 'new', source: 'new', subject: 'new', reason: 5 }),
    ).toMatchObject({ kind: 'other', source: 'other', subject: null, reason: null });
    expect(parseNotice({ ...NOTICE, appeal: decided })?.appeal.outcome).toBe('upheld');
  });

  it.each([
    ['a kind that is no text', { kind: 5 }],
    ['no appeal', { appeal: undefined }],
    ['an appeal without its message', { appeal: { ...APPEAL, message: undefined } }],
    ['a decision without an outcome', { appeal: { ...decided, outcome: null } }],
    ['a decision without its date', { appeal: { ...decided, decided_at: null } }],
  ])('is refused with %s', (_, change) => {
    expect(parseNotice({ ...NOTICE, ...change })).toBeNull();
  });
});

it('drops unreadable notices from a list, but counts them among the received', async () => {
  const list = (body: unknown) =>
    createNoticesApi('https://server.test', scriptedServer({ body }).transport).list('token');
  const result = await list({ notices: [NOTICE, { id: 7 }, null, { ...NOTICE, id: 5 }] });
  expect(result).toMatchObject({ kind: 'ok', data: { notices: [{ id: 3 }, { id: 5 }], maxId: 7 } });
  expect(await list({ notices: [{ id: 'x' }] })).toEqual({
    kind: 'ok',
    data: { notices: [], maxId: null },
  });
  expect(await list([NOTICE])).toEqual({ kind: 'network' });
});

it('opens the notices of a blocked account only when both flags are there', async () => {
  const blocked = (body: unknown) =>
    createNoticesApi('https://server.test', scriptedServer({ body }).transport).blockedList(
      'ticket',
      '2741',
    );
  expect(await blocked({ notices: [NOTICE], frozen: true, banned: false })).toMatchObject({
    kind: 'ok',
    data: { notices: [{ id: 3 }], frozen: true, banned: false },
  });
  expect(await blocked({ notices: [NOTICE], frozen: true })).toEqual({ kind: 'network' });
});

it('measures an appeal in the signs that a person sees as one', () => {
  const longest = '😀'.repeat(2000);
  expect(appealLength(longest)).toBe(2000);
  expect(clipAppeal(`${longest}😀`)).toBe(longest);
});

it.each([
  [400, 'appeal_message_required', 'too-short'],
  [409, 'appeal_exists', 'exists'],
  [409, 'appeal_closed', 'closed'],
  [404, 'not_found', 'not-found'],
  [409, 'not_found', null],
])('reads the refusal %i %s as %s', (status, code, refusal) => {
  const result = { kind: 'error', status, code, retryAfterSeconds: null, attemptsLeft: null };
  expect(appealRefusal({ ...result, kind: 'error' })).toBe(refusal);
});
