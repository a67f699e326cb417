/*
 * Checks Polish count forms through the two helpers that join a number to its noun.
 */
import { expect, test } from 'vitest';
import { capacityText, yearsText } from './plural';

// 12, 14 and 112 guard the teens, which take the "many" form despite ending in 2 or 4.
test.each([
  [0, '0 osób', '0 lat'],
  [1, '1 osobę', '1 rok'],
  [2, '2 osoby', '2 lata'],
  [4, '4 osoby', '4 lata'],
  [5, '5 osób', '5 lat'],
  [11, '11 osób', '11 lat'],
  [12, '12 osób', '12 lat'],
  [14, '14 osób', '14 lat'],
  [21, '21 osób', '21 lat'],
  [22, '22 osoby', '22 lata'],
  [25, '25 osób', '25 lat'],
  [112, '112 osób', '112 lat'],
])('counts %i people and years', (count, people, years) => {
  expect(capacityText(count)).toBe(people);
  expect(yearsText(count)).toBe(years);
});
