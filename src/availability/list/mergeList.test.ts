/*
 * Checks the order after a merge, with one letter for each person: the list shown before, the
 * fresh answer and the expected result.
 */
import { expect, test } from 'vitest';
import { mergeList } from './mergeList';

const people = (ids: string, expiresAt = 0) =>
  [...ids].map((personId) => ({
    personId,
    display: personId,
    tag: '1000',
    kind: 'can_talk' as const,
    expiresAt,
  }));

test.each([
  ['ABC', 'BDA', 'ABD'],
  ['AB', 'DAB', 'DAB'],
  ['', 'AB', 'AB'],
  ['AB', '', ''],
  ['AB', 'CDBEA', 'CDABE'],
])('%s refreshed by %s reads %s', (shown, fresh, expected) => {
  // Fresh records carry 5, so a 0 in the result would mean that an old record was kept.
  const merged = mergeList(people(shown), people(fresh, 5));
  expect(merged.map(({ personId }) => personId).join('')).toBe(expected);
  expect(merged.every(({ expiresAt }) => expiresAt === 5)).toBe(true);
});
