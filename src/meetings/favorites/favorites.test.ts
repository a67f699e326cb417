/*
 * Checks the rules behind the member's own meetings without drawing anything: which rows there are
 * and in what order, how a notice reads, and what is said of a new reminder. Sample builders
 * supply an index in which each test changes just the fields it is about. The clock is a fixed
 * instant passed in as an argument, so the results do not depend on the day of the run.
 */
import { describe, expect, test, vi } from 'vitest';
import type { MeetingNotice } from '../records';
import { sampleDate, sampleGroup, sampleIndex, sampleSlot } from '../testing/sampleSet';
import { reminderText } from './favoriteAlert';
import { myMeetingRows } from './myMeetingRows';
import { noticeModel } from './noticeModel';

// The real database needs a phone or a browser.
vi.mock('@/device/database', () => ({}));

const NOW = Date.parse('2026-01-08T12:00:00Z');

/**
 * The given fields are spread last and so win over these defaults; a test names only what matters
 * to it.
 */
const notice = (slot_id: number, given: Partial<MeetingNotice> = {}): MeetingNotice => ({
  slot_id,
  group_id: 9,
  name: 'Kotwica',
  fellowship: 'AH',
  reason: 'group_closed',
  note: '',
  until: null,
  moved_to_slot_ids: [],
  ...given,
});

test('the member’s own meetings: every date, then those without one', () => {
  const index = sampleIndex({
    groups: [
      sampleGroup(),
      sampleGroup({ id: 2, name: 'Tęcza' }),
      sampleGroup({ id: 3, name: 'Świt' }),
    ],
    slots: [
      sampleSlot(),
      sampleSlot({ id: 2, group_id: 2 }),
      sampleSlot({ id: 3, group_id: 3 }),
      sampleSlot({ id: 4 }),
    ],
    occurrences: [
      sampleDate(1, '2026-01-15T17:00:00Z', { status: 'cancelled' }),
      sampleDate(2, '2026-01-08T17:00:00Z'),
      sampleDate(3, '2026-01-07T17:00:00Z'),
      sampleDate(4, '2026-01-09T17:00:00Z', { slot_id: 4 }),
      sampleDate(5, '2026-01-07T17:00:00Z', { slot_id: 2 }),
    ],
    notices: [notice(7)],
  });
  // The favorites are out of order on purpose, so that the expected order can come only from the
  // sorting.
  const favorites = [8, 7, 2, 3, 1, 4].map((slotId) => ({ slotId, lead: null }));
  const rows = myMeetingRows(index, favorites, NOW).map((row) =>
    row.kind === 'entry' ? row.entry.occurrence.id : `${row.kind} ${row.slotId}`,
  );
  // Dates 2, 4 and 1 fall on 8, 9 and 15 January. Slot 3 has no dates and slot 2 only a past one;
  // "Świt" comes before "Tęcza" in Polish order, though a plain comparison of characters would put
  // Ś after T. Slot 7 has a notice, slot 8 nothing at all.
  expect(rows).toEqual([2, 4, 1, 'nodate 3', 'nodate 2', 'notice 7', 'missing 8']);
});

describe('a notice', () => {
  test.each([
    [
      { reason: 'group_suspended', until: '2026-03-01' },
      'zawieszony (planowany powrót: 01.03.2026)',
    ],
    [{ reason: 'group_suspended' }, 'Miting czasowo zawieszony'],
    [{ reason: 'slot_cancelled' }, 'Ten termin został odwołany na stałe'],
  ] as const)('%o reads "%s"', (given, text) => {
    const index = sampleIndex({ notices: [notice(7, given)] });
    expect(noticeModel(index, 7)?.reason).toContain(text);
  });

  test('leads only to a meeting that is there, and only when the group has moved', () => {
    const movedTo = (given: Partial<MeetingNotice>) =>
      noticeModel(sampleIndex({ notices: [notice(7, given)] }), 7)?.movedToSlotId;
    // Slot 5 is not in the sample index, so the search passes over it and settles on 1.
    expect(movedTo({ reason: 'group_moved', moved_to_slot_ids: [5, 1] })).toBe(1);
    expect(movedTo({ reason: 'group_moved', moved_to_slot_ids: [5] })).toBeNull();
    expect(movedTo({ reason: 'group_closed', moved_to_slot_ids: [1] })).toBeNull();
  });
});

test.each([
  ['heard', {}, 'Przypomnę 60 min przed'],
  ['too late for the next date', { hasPassed: () => true }, /^Najbliższe przypomnienie już minęło/],
  ['silenced by the phone', { permission: 'denied' }, /^Telefon nie pozwala/],
  ['switched off', { areRemindersOn: false, permission: 'denied' }, null],
] as const)('a new meeting’s reminder that is %s', (_, given, text) => {
  // The base case is one where the reminder will be heard; each row of the table spoils one
  // condition. The last one also denies the permission, to show that switched-off reminders are
  // looked at first and keep the alert silent.
  const hearing = { areRemindersOn: true, permission: 'granted', hasPassed: () => false } as const;
  const said = reminderText(60, { ...hearing, ...given });
  if (text === null) expect(said).toBeNull();
  else expect(said).toMatch(text);
});
