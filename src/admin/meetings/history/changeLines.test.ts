/*
 * Checks the Polish lines that changeLines builds, from status words that depend on the entry to
 * dates, flags and missing values.
 */
import { expect, test } from 'vitest';
import type { HistoryEntry } from '../records/changes';
import { changeLines } from './changeLines';

/**
 * Fills in an entry about a whole group; a test may override slot_id or action, while changes is
 * spread last and so wins.
 */
const lines = (changes: HistoryEntry['changes'], entry: Partial<HistoryEntry> = {}) =>
  changeLines({
    id: 1,
    action: 'group_update',
    slot_id: null,
    created_at: '2026-03-29T12:00:00Z',
    actor: 'Ewa',
    ...entry,
    changes,
  });

test('a status is named by what it is about', () => {
  const changes = { status: ['active', 'suspended'] };
  expect(lines(changes)).toEqual(['Status: czynny -> czasowo zawieszony']);
  expect(lines(changes, { slot_id: 7 })).toEqual(['Status: czynny -> zawieszony']);
  expect(lines({ status: ['new', 'rejected'] }, { action: 'report_resolve' })).toEqual([
    'Status: nowe -> odrzucone',
  ]);
});

// 12:00 UTC is expected as 14:00, which holds in a zone two hours ahead of UTC on that day. The
// toString row makes sure that a key which objects inherit is shown raw.
test.each([
  ['suspended_until', [null, '2026-02-01'], 'Planowany powrót: - -> 01.02.2026'],
  ['confirmed_at', ['2026-03-29T12:00:00Z'], 'Potwierdzenie aktualności: 29.03.2026 14:00'],
  ['recurrence', [{ a: 1 }, { a: 2 }], 'Reguła powtarzania: zmieniona'],
  ['location_copied', [true], 'Osobne miejsce dla tego terminu: tak'],
  ['moved_to', [42], 'Przeniesiony do (nr mitingu): 42'],
  ['note', [], 'Komunikat: -'],
  ['platform', ['', 'zoom'], 'Platforma: - -> Zoom'],
  ['toString', ['constructor'], 'toString: constructor'],
])('%s', (field, values, line) => {
  expect(lines({ [field]: values })).toEqual([line]);
});
