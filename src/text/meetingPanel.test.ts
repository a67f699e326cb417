/*
 * Checks the meeting panel texts that change with missing or partial data: the count in the review
 * row and lines built from optional parts.
 */
import { expect, test } from 'vitest';
import { meetingPanel } from './meetingPanel';

test('the review row counts the proposals that it knows of', () => {
  const { review } = meetingPanel.home;
  expect(review(null)).toBe('Nowe mitingi do akceptacji');
  expect(review(0)).toBe('Nowe mitingi do akceptacji (0)');
  // The plus marks a count that is known to be incomplete.
  expect(review(50, true)).toBe('Nowe mitingi do akceptacji (50+)');
});

test('a missing part leaves no punctuation behind', () => {
  const { status, review } = meetingPanel;
  expect(status.targetLine('Nadzieja', '')).toBe('Nadzieja');
  expect(status.targetLine('Nadzieja', 'Łódź')).toBe('Nadzieja, Łódź');
  expect(review.similarLine('Nadzieja', '')).toBe('Nadzieja');
  expect(review.invalidLine('', 'Za długie.')).toBe('Za długie.');
  // The slot label is itself built by the panel and passed on as the first part, which shows how
  // the two functions are meant to join.
  expect(review.invalidLine(review.invalidSlot(2), 'Za długie.')).toBe('Termin 2: Za długie.');
  expect(review.acceptedNotGranted('')).not.toContain('(');
  expect(review.acceptedNotGranted('brak profilu')).toContain('administratorem (brak profilu).');
});
