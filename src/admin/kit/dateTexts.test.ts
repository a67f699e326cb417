/*
 * Pins down how typed days and times are read and how instants are written by a zone's clock.
 */
import { expect, test } from 'vitest';
import { displayDateTime, occurrenceLabel, parseClock, parseDisplayDate } from './dateTexts';

test.each([
  ['  ', { kind: 'empty' }],
  ['5.3.2024', { kind: 'date', day: '2024-03-05' }],
  ['29.02.2024', { kind: 'date', day: '2024-02-29' }],
  ['29.02.2023', { kind: 'invalid' }],
  ['31.04.2024', { kind: 'invalid' }],
  ['1.1.24', { kind: 'invalid' }],
  ['01-01-2024', { kind: 'invalid' }],
])('the typed day "%s"', (typed, read) => {
  expect(parseDisplayDate(typed)).toEqual(read);
});

// The refused ones fail on the hour above 23, the single-digit minute, the dot and the minute
// above 59.
test('typed times', () => {
  const typed = [' 9:30 ', '7:05', '24:00', '9:3', '18.30', '12:60'];
  expect(typed.map(parseClock)).toEqual(['09:30', '07:05', null, null, null, null]);
});

// Warsaw's summer time begins on 29.03.2026, so 17:30Z a week earlier and 16:30Z that day both
// read 18:30.
test('instants read by the clock of their zone, in summer and in winter', () => {
  expect(displayDateTime('2024-03-30T23:30:00Z')).toBe('31.03.2024 00:30');
  const labels = ['2026-03-22T17:30:00Z', '2026-03-29T16:30:00Z'].map((instant) =>
    occurrenceLabel(instant, 'Europe/Warsaw'),
  );
  expect(labels).toEqual(['niedziela 22.03.2026, 18:30', 'niedziela 29.03.2026, 18:30']);
});
