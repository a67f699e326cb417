/*
 * Checks how the suggestion opens for a past day, today, tomorrow and 22 days ahead.
 */
import { expect, test } from 'vitest';
import { meetingEvents } from './meetingEvents';

test.each([
  [-1, ''],
  [0, 'Dziś '],
  [1, 'Za 1 dzień '],
  [22, 'Za 22 dni '],
])('an anniversary %d days ahead', (days, start) => {
  expect(meetingEvents.admin.suggestion(days, 5, '3 maja', '18:00')).toBe(
    `${start}5. rocznica mitingu - 3 maja (18:00)`,
  );
});
