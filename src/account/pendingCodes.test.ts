/*
 * Covers the limit on kept codes and the reading of stored lists. Each ref is one letter, so a
 * joined string shows which codes are left and in what order.
 */
import { expect, it } from 'vitest';
import { type CodePurpose, parsePendingList, preparedCode, pruned } from './pendingCodes';

const code = (ref: string) => ({ display: ref, ref, secret: '', secretHash: '' });
const nobody = { accountId: null, ticketId: null, phoneMasked: null };
const prepared = (purpose: CodePurpose, ref: string) => preparedCode(purpose, code(ref), nobody);
const refs = (codes: readonly { ref: string }[]) => codes.map(({ ref }) => ref).join('');

it('drops the oldest unsent codes that no operation uses, and never one that was sent', () => {
  const sent = { ...prepared('rotate', 'a'), status: 'sent' } as const;
  const codes = [
    sent,
    prepared('register', 'b'),
    prepared('recover', 'c'),
    prepared('register', 'd'),
    prepared('register', 'e'),
  ];
  // Five codes are just within the limit, so nothing goes.
  expect(refs(pruned(codes))).toBe('abcde');
  // Six codes are one too many. The oldest, a, was sent and stays; b goes, because d and f are
  // newer codes for registering.
  expect(refs(pruned([...codes, prepared('register', 'f')]))).toBe('acdef');

  const allSent = Array.from({ length: 6 }, () => sent);
  expect(pruned(allSent)).toHaveLength(6);
});

it('reads the codes of older versions, and takes a sent code for one that may be in force', () => {
  const read = (...items: object[]) =>
    parsePendingList(JSON.stringify(items)).map((item) => [item.status, item.maybeApplied]);
  const old = { ...code('a'), purpose: 'recover' };
  // Five items give four results, as the unknown purpose is dropped. The fourth was stored with
  // maybeApplied false but comes back true because it was sent.
  expect(
    read(
      { ...old, state: 'applied', sentSeq: 1 },
      { ...old, sentSeq: null },
      { ...old, sentSeq: 3 },
      { ...old, status: 'sent', maybeApplied: false },
      { ...old, purpose: 'other' },
    ),
  ).toEqual([
    ['confirmed', false],
    ['prepared', false],
    ['sent', true],
    ['sent', true],
  ]);
  // A single stored object is read as a list of one.
  expect(parsePendingList(JSON.stringify(old))).toHaveLength(1);
  expect(parsePendingList('{')).toEqual([]);
});
