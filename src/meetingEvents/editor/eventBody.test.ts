/*
 * Checks that isSameEvent recognises a saved record by its content, and that a single differing
 * field is enough to reject it.
 */
import { expect, test } from 'vitest';
import type { AdminMeetingEvent } from '../records/adminEvent';
import { type EventBody, isSameEvent } from './eventBody';

test('an event is known again by all that was sent', () => {
  // The title is left out on purpose of this body: the record's empty title must still match.
  const sent: EventBody = {
    slot_id: 1,
    original_date: '2026-07-02',
    kind: 'member_anniversary',
    visibility: 'verified',
    note: 'Będzie ciasto.',
    years: 1,
    first_name: 'Ola',
    member_consent: true,
  };
  const made: AdminMeetingEvent = {
    ...sent,
    id: 'e1',
    version: '1',
    group_id: 1,
    starts_at: null,
    ends_at: null,
    occurrence_state: 'ok',
    is_past: false,
    years: 1,
    first_name: 'Ola',
    title: '',
    member_consent: true,
    created_at: '2026-07-01T10:00:00Z',
    updated_at: '2026-07-01T10:00:00Z',
  };
  expect(isSameEvent(made, sent)).toBe(true);
  // Each entry changes one field of the matching record.
  const others: Partial<AdminMeetingEvent>[] = [
    { slot_id: 2 },
    { original_date: '2026-07-09' },
    { kind: 'speaker' },
    { visibility: 'logged_in' },
    { note: '' },
    { years: 5 },
    { first_name: 'Ala' },
    { title: 'Moja historia' },
  ];
  // Keeps the variants wrongly taken for the same event, so a failure shows which field was
  // overlooked.
  expect(others.filter((other) => isSameEvent({ ...made, ...other }, sent))).toEqual([]);
});
