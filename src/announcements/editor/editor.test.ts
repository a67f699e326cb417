/*
 * Checks how typed days become instants, how a form becomes a request body, and how a stored
 * record is matched with what was once sent. NOW is handed in as the current time, so the limits
 * of 60 and 90 days fall on fixed instants. The form tests start from newForm or formOf and go
 * through createBody or patchBody; the last one compares records with bodies directly.
 */
import { expect, test } from 'vitest';
import type { ManagedAnnouncement } from '../records/managed';
import { createBody, formOf, newForm, patchBody } from './announcementForm';
import { hasTaken, isMadeBy } from './lostAnswers';
import { readValidity } from './validity';

/** 10:00 in Warsaw. */
const NOW = Date.parse('2026-07-01T08:00:00Z');
/**
 * Null passes through, so a row without a start can be compared with null.
 */
const iso = (instant: number | null) => instant && new Date(instant).toISOString();

/**
 * It begins at the instant it was made and ends at 23:59:59 in Warsaw, which is 21:59:59 UTC in
 * summer.
 */
const record = {
  id: 'c0000000-0000-4000-8000-000000000001',
  version: '3',
  scope: 'region',
  category: 'info',
  visibility: 'all',
  fellowship: { code: 'AH', name: 'AH' },
  region: { code: 'pomorskie', name: 'pomorskie' },
  group: null,
  title: 'Spacer',
  body: 'Nad morzem.',
  pinned: false,
  starts_at: '2026-06-20T10:00:00.000Z',
  expires_at: '2026-07-20T21:59:59.000Z',
  status: 'published',
  state: 'current',
  withdrawn_reason: '',
  withdrawn_at: null,
  can_edit: true,
  can_withdraw: false,
  can_restore: false,
  can_delete: true,
  author_is_me: true,
  created_at: '2026-06-20T10:00:00.000Z',
  updated_at: '2026-06-20T10:00:00.000Z',
} satisfies ManagedAnnouncement;

// The 60 days end on 30 August at 08:00 UTC. Midnight of 31.08 is past that by less than a day, so
// it is pulled back to an hour before the limit, 07:00 UTC. Midnight of 01.09 is more than a day
// past and stays as typed. Today gives null, just as an empty field does.
test.each([
  ['', null],
  ['1.7.2026', null],
  ['02.07.2026', '2026-07-01T22:00:00.000Z'],
  ['30.08.2026', '2026-08-29T22:00:00.000Z'],
  ['31.08.2026', '2026-08-30T07:00:00.000Z'],
  ['01.09.2026', '2026-08-31T22:00:00.000Z'],
])('the start "%s" is sent as %s', (startsOn, sent) => {
  // An invalid result would give false, which equals neither null nor an instant.
  const validity = readValidity({ startsOn, expiresOn: '30.10.2026' }, NOW);
  expect(validity.kind === 'valid' && iso(validity.startsAt)).toBe(sent);
});

// Without a start the 90 days end on 29 September at 08:00 UTC, less an hour of margin. A start on
// 10.07 is midnight in Warsaw, 22:00 UTC on 9 July, so its 90 days end on 7 October at 22:00 UTC.
// No margin comes off there, because the start lies ahead and doesn't hang on the phone's clock.
test.each([
  ['', '28.09.2026', '2026-09-28T21:59:59.000Z'],
  ['', '29.09.2026', '2026-09-29T07:00:00.000Z'],
  ['', '30.09.2026', '2026-09-30T21:59:59.000Z'],
  ['10.07.2026', '08.10.2026', '2026-10-07T22:00:00.000Z'],
])('from "%s" until %s is sent as %s', (startsOn, expiresOn, sent) => {
  const validity = readValidity({ startsOn, expiresOn }, NOW);
  expect(validity.kind === 'valid' && iso(validity.expiresAt)).toBe(sent);
});

test('everything that is missing is told at once', () => {
  // November has 30 days, so the start is no date; an empty start would be allowed, an empty end
  // is not.
  const form = { ...newForm(NOW, null), title: ' ', startsOn: '31.11.2026', expiresOn: '' };
  const prepared = createBody(form, NOW);
  expect(prepared.kind === 'invalid' && Object.keys(prepared.errors).sort()).toEqual(
    ['body', 'expires_at', 'scope', 'starts_at', 'title'].sort(),
  );
});

test('only the chosen kind of target is sent', () => {
  const form = { ...newForm(NOW, null), title: 'A', body: 'B', fellowship: 'AH', region: 'x' };
  const bodyFor = (scope: 'global' | 'region') => createBody({ ...form, scope }, NOW);
  expect(bodyFor('global')).not.toHaveProperty('body.fellowship');
  expect(bodyFor('region')).toMatchObject({ body: { scope: 'region', region: 'x' } });
  // The check before this one shows that there is a body; a missing property alone would also fit
  // an invalid result.
  expect(bodyFor('region')).not.toHaveProperty('body.fellowship');
});

test('a change sends what differs, and keeps a start that nobody touched', () => {
  const form = formOf(record);
  // The title goes out trimmed, and the start from June is not sent again.
  expect(patchBody({ ...form, title: ' Bieg ' }, record, NOW)).toEqual({
    kind: 'ready',
    body: { version: '3', title: 'Bieg' },
  });
  // The start has passed, so the 90 days count from NOW and the end is pulled back to 07:00 UTC.
  expect(patchBody({ ...form, expiresOn: '29.09.2026' }, record, NOW)).toEqual({
    kind: 'ready',
    body: { version: '3', expires_at: '2026-09-29T07:00:00.000Z' },
  });
});

test('what a lost answer was about is recognised, and nothing that differs in any way', () => {
  // No start is sent, so the record's start is compared with the day it was made.
  const sent = {
    scope: 'region',
    region: 'pomorskie',
    fellowship: 'AH',
    category: 'info',
    title: 'Spacer',
    body: 'Nad morzem.',
    visibility: 'all',
    pinned: false,
    expires_at: '2026-07-20T21:59:59.000Z',
  } as const;
  expect(isMadeBy(record, sent)).toBe(true);
  expect(isMadeBy({ ...record, body: 'Nad morzem. ' }, sent)).toBe(true);
  // Each entry spoils a single field of a record that would match otherwise.
  const others: Partial<ManagedAnnouncement>[] = [
    { scope: 'fellowship' },
    { fellowship: null },
    { region: { code: 'mazowieckie', name: 'mazowieckie' } },
    { category: 'event' },
    { title: 'Bieg' },
    { body: 'W lesie.' },
    { visibility: 'verified' },
    { pinned: true },
    { starts_at: '2026-06-25T22:00:00.000Z' },
    { expires_at: '2026-07-21T21:59:59.000Z' },
  ];
  // Filtering leaves the wrongly accepted entries in the failure message.
  expect(others.filter((other) => isMadeBy({ ...record, ...other }, sent))).toEqual([]);
  // The versions differ, 2 against 3, and play no part in the comparison.
  expect(hasTaken(record, { version: '2', title: 'Spacer' })).toBe(true);
  expect(hasTaken(record, { version: '2', title: 'Spacer', pinned: true })).toBe(false);
});
