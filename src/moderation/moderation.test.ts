/*
 * Checks how moderation calls fail, which report links can be read back and which queue pages the
 * parser accepts. The service tests run the real service and API over a scripted transport, with
 * only the session and the account refresh faked. The link and parser tests call the functions
 * directly and need no server.
 */
import { expect, test, vi } from 'vitest';
import { scriptedServer } from '@/account/testing/scriptedServer';
import { ModerationService } from './ModerationService';
import { createModerationApi, parseQueuePage } from './moderationApi';
import { contentReportHref, parseTarget, reportHref } from './report/reportLinks';

/**
 * The upper-case letters let the link test see that an id is read back in lower case.
 */
const ANNA = '0B5A4C0E-1111-4222-8333-ABCDEF012345';

/**
 * Each call builds a fresh service whose server gives the scripted reply. The fake session just
 * hands a fixed token to the request, so sign-in plays no part in the results.
 */
function serviceAnswering(reply: { status?: number; body?: unknown }) {
  const { transport, sent } = scriptedServer(reply);
  const refreshAccount = vi.fn(async () => 'same' as never);
  const service = new ModerationService(createModerationApi('https://server.example', transport), {
    session: { call: (request: (access: string) => unknown) => request('token') } as never,
    refreshAccount,
  });
  return { service, sent, refreshAccount };
}

test('an answer that never comes leaves only a decision uncertain', async () => {
  const { service } = serviceAnswering({ status: 503 });
  // The same 503 is read in two ways: a decision may have been made before the answer was lost,
  // while a block is simply reported as a network failure.
  expect(await service.decide(1, 'ban', 'Groził innym.')).toMatchObject({ reason: 'uncertain' });
  expect(await service.block(ANNA)).toMatchObject({ reason: 'network' });
});

test.each([
  [429, {}, 'daily-limit'],
  [409, { code: 'report_limit_pair' }, 'pair-limit'],
  [409, { code: 'something_new' }, 'error'],
  [404, { code: 'not_found' }, 'not-found'],
  [403, { code: 'consents_required' }, 'consents'],
])('a report refused with %i %j', async (status, body, reason) => {
  const { service, refreshAccount } = serviceAnswering({ status, body });
  const result = await service.reportAvatar(ANNA, 'money', '');
  expect(result).toEqual({ kind: 'failed', reason });
  // Missing consents are the one refusal in this table after which the account is fetched again.
  expect(refreshAccount).toHaveBeenCalledTimes(reason === 'consents' ? 1 : 0);
});

test('links to the report screen say whom or what it is about, or nothing at all', () => {
  // The links are relative, so URL needs some origin to parse them. Only the query parameters
  // reach parseTarget.
  const read = (href: string) =>
    parseTarget(Object.fromEntries(new URL(href, 'https://app.example').searchParams));
  const person = { kind: 'person', personId: ANNA.toLowerCase() };
  // With the subject 'user' the reference passed in is dropped and comes back empty.
  expect(read(reportHref(ANNA, 'user', 'ignored'))).toEqual({
    ...person,
    subject: 'user',
    subjectRef: '',
  });
  expect(read(reportHref(ANNA, 'sponsor_offer', 'offer:7'))).toEqual({
    ...person,
    subject: 'sponsor_offer',
    subjectRef: 'offer:7',
  });
  expect(read(contentReportHref('announcement', ANNA))).toMatchObject({ content: 'announcement' });
  // In turn: an id that isn't a UUID, a slash in the reference, a reference of 81 characters, and
  // a person link with a content parameter added.
  for (const href of [
    reportHref('anna'),
    reportHref(ANNA, 'other', 'a/b'),
    reportHref(ANNA, 'other', 'x'.repeat(81)),
    `${reportHref(ANNA)}&content=diary`,
  ]) {
    expect(read(href)).toBeNull();
  }
});

test('a decided report without its decision spoils the page', () => {
  // A valid open report, with an empty decision and no avatar_available. Each case below changes
  // at most one field.
  const report = {
    id: 1,
    created_at: '2026-12-01T10:00:00Z',
    subject: 'user',
    subject_ref: '',
    reason: 'money',
    message: '',
    reporter: null,
    reporter_stats: null,
    target: { person_id: ANNA, display: '' },
    target_history: { no_action: 0, warning: 0, freeze: 0, ban: 0 },
    target_open_reports: { total: 1, reporters: 1 },
    target_frozen: false,
    target_unbound: false,
    status: 'open',
    decision: '',
    decision_note: '',
    decided_at: null,
  };
  const page = (change: object) =>
    parseQueuePage({ results: [{ ...report, ...change }], next_before: null });
  expect(page({})?.results[0]).toMatchObject({ decision: null, avatarAvailable: null });
  // The decision is still the empty string here, which a decided report may not have. One such
  // report makes the whole page null.
  expect(page({ status: 'decided' })).toBeNull();
  // The field may be missing, as in the first case, but an explicit null is refused.
  expect(page({ avatar_available: null })).toBeNull();
});
