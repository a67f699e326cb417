/*
 * Pins down the texts for waiting times and the limits of the check on a remark.
 */
import { expect, test } from 'vitest';
import { waitHint } from '@/frame/time/waitHint';
import { pl } from '@/text/pl';
import { validateFeedback } from './feedbackRules';

// Both units round up: 61 seconds read as 2 minutes, 3601 as 2 hours. Hours begin at 3600, and 0
// still reads as 1 minute.
test.each([
  [null, ''],
  [0, ' (za około 1 min)'],
  [59, ' (za około 1 min)'],
  [61, ' (za około 2 min)'],
  [3599, ' (za około 60 min)'],
  [3600, ' (za około 1 godz.)'],
  [3601, ' (za około 2 godz.)'],
])('a wait of %s seconds reads "%s"', (seconds, text) => {
  expect(waitHint(seconds, pl.feedback)).toBe(text);
});

// This emoji takes two UTF-16 units, so nine of them have a length of 18 and would pass a check on
// length.
test('a remark needs ten characters, however a phone stores them', () => {
  expect(validateFeedback('bug', `  ${'😀'.repeat(9)}  `)).toBe('message');
  expect(validateFeedback('bug', '😀'.repeat(10))).toBeNull();
  expect(validateFeedback(null, '')).toBe('category');
});
