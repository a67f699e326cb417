/*
 * Pins the Polish wording that depends on input in the meetings texts: count forms and the
 * optional weekday part.
 */
import { expect, test } from 'vitest';
import { meetings } from './meetings';

// 21 takes the same form as 5 would, because only exactly 1 is singular in Polish.
test.each([
  [1, '1 miting bez współrzędnych - wybierz miasto, żeby go zobaczyć'],
  [2, '2 mitingi bez współrzędnych - wybierz miasto, żeby je zobaczyć'],
  [21, '21 mitingów bez współrzędnych - wybierz miasto, żeby je zobaczyć'],
])('names %i meetings without coordinates', (count, text) => {
  expect(meetings.nearest.noCoordinates(count)).toBe(text);
});

test('leaves out the weekdays of a meeting that has none', () => {
  expect(meetings.card.whenValue('', '18:00-19:30')).toBe('18:00-19:30');
  expect(meetings.card.whenValue('poniedziałek, czwartek', '18:00-19:30')).toBe(
    'poniedziałek, czwartek, 18:00-19:30',
  );
});
