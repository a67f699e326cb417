/*
 * Checks which end hours go with a reminder's time, and how the schedule reads in Polish.
 */
import { expect, test } from 'vitest';
import { scheduleDescription, untilHourOptions } from './scheduleTexts';

// From midnight the hours stop at 12, as 13 would be too long. Comparisons with NaN are false, so
// an unread time offers none.
test.each([
  [18, 0, [19, 20, 21, 22, 23]],
  [22, 30, [23]],
  [23, 0, []],
  [0, 0, [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12]],
  [Number.NaN, 0, []],
])('a reminder at %i:%i offers the hours %j', (hour, minute, hours) => {
  expect(untilHourOptions(hour, minute)).toEqual(hours);
});

test('the schedule is told in one line', () => {
  const def = { id: 'a', text: '', hour: 7, minute: 30, enabled: true };
  const presence = { untilHour: 9, visibility: 'members' as const, accountId: 'a' };
  expect(scheduleDescription({ ...def, presence, days: [1, 3] })).toBe('Pn, Śr 07:30, do 09:00');
  expect(scheduleDescription({ ...def, presence, days: 'daily' })).toBe(
    'codziennie 07:30, do 09:00',
  );
});
