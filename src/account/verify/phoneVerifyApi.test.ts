/*
 * Checks how the server's replies become the answers that the verification service works with.
 * Each row gives a status, a body and the expected answer, and toMatchObject compares only the
 * fields named there.
 */
import { expect, it } from 'vitest';
import { scriptedServer } from '../testing/scriptedServer';
import { createPhoneVerifyApi } from './phoneVerifyApi';

const DATE = '2026-01-02T03:04:05Z';
const CHALLENGE = { id: 'c', start_url: 'web', start_url_app: 'app', expires_at: DATE };
const STATUS = { status: 'verified', expires_at: DATE, phone_masked: '+48 *** 1' };

const apiAnswering = (status: number, body?: unknown) =>
  createPhoneVerifyApi('https://server.test', scriptedServer({ status, body }).transport);

// Only 201 counts as created: the same body with 200 is an error, and so is a date that cannot be
// read.
it.each([
  [201, CHALLENGE, { kind: 'ok', startUrlApp: 'app', expiresAt: Date.parse(DATE) }],
  [200, CHALLENGE, { kind: 'error' }],
  [201, { ...CHALLENGE, expires_at: 'soon' }, { kind: 'error' }],
  [429, undefined, { kind: 'rate-limited' }],
  [403, { code: 'account_blocked' }, { kind: 'blocked' }],
  [403, { code: 'other' }, { kind: 'error' }],
  [503, undefined, { kind: 'unavailable' }],
])('reads a new challenge answered %i', async (status, body, answer) => {
  expect(await apiAnswering(status, body).create('s', 'install')).toMatchObject(answer);
});

// A refusal without attempts_left reads as 0 attempts. The 409 with 'no form' has no readable
// status, so it is treated like any other unexpected reply and ends as 'error'.
it.each([
  [200, STATUS, { kind: 'ok', status: 'verified', phoneMasked: '+48 *** 1' }],
  [200, { ...STATUS, status: 'new word' }, { kind: 'error' }],
  [400, { status: 'contact_received', attempts_left: 2 }, { kind: 'wrong-code', attemptsLeft: 2 }],
  [400, { status: 'expired' }, { kind: 'wrong-code', status: 'expired', attemptsLeft: 0 }],
  [409, { status: 'verified' }, { kind: 'conflict', status: 'verified' }],
  [409, 'no form', { kind: 'error' }],
  [404, undefined, { kind: 'not-found' }],
])('reads a confirmed code answered %i %j', async (status, body, answer) => {
  expect(await apiAnswering(status, body).confirm('c', 's', '123456')).toMatchObject(answer);
});
