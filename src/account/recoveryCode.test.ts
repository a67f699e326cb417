/*
 * Pins down how a recovery code is laid out and which typed texts count as that code. One code
 * made from fixed bytes serves the first tests, so their results repeat exactly; the last test
 * builds its own, with a check symbol that can be worked out by hand.
 */
import { describe, expect, it } from 'vitest';
import {
  buildRecoveryCode,
  confirmsLastFour,
  generateRecoveryCode,
  parseRecoveryCode,
} from './recoveryCode';

/**
 * The values run from 0 to 22 * 11 = 242, so they all fit in a byte.
 */
const bytes = Uint8Array.from({ length: 23 }, (_, index) => index * 11);
const code = generateRecoveryCode(bytes);
const parts = { ref: code.ref, secret: code.secret };

it('lays out the random bits five at a time, the same for the same bytes', () => {
  // Bytes 00 0B 16 21 2C make the bits 00000 00000 00101 10001 01100 01000 01001 01100.
  expect(code.display).toMatch(/^TV1-005H-C89C-(\w{4}-){7}\w$/);
  expect(code.ref).toHaveLength(10);
  expect(code.secret).toHaveLength(26);
  expect(generateRecoveryCode(Uint8Array.from([...bytes, 1, 2]))).toEqual(code);
  // 22 bytes give 176 bits, four short of the 180 that 36 symbols take.
  expect(() => generateRecoveryCode(bytes.slice(1))).toThrow(
    'recovery-code: not enough random bytes',
  );
});

describe('a typed code', () => {
  it('may be copied the way people copy', () => {
    const withLookalikes = code.display.toLowerCase().replaceAll('-', ' ').replaceAll('0', 'o');
    // The prefix is changed as well: it arrives as 'tvl'.
    expect(parseRecoveryCode(withLookalikes.replaceAll('1', 'l'))).toEqual(parts);
  });

  // C to D raises the sum by one, so the check symbol no longer fits. The last row is 50 + 31 = 81
  // characters, one over the limit, though its spaces would otherwise be ignored.
  it.each([
    ['one wrong symbol', code.display.replace('C', 'D')],
    ['a missing last group', code.display.slice(0, -2)],
    ['one symbol too many', `${code.display}0`],
    ['another prefix', code.display.replace('TV1', 'TV2')],
    ['a letter that no code has', code.display.replace('C', 'U')],
    ['too much text', code.display + ' '.repeat(31)],
  ])('is refused with %s', (_, typed) => {
    expect(parseRecoveryCode(typed)).toBeNull();
  });
});

it('is confirmed by its last four symbols and by nothing else', () => {
  const known = buildRecoveryCode('0000000000', '00000000000000000000000ABC');
  // A, B and C are worth 10, 11 and 12: the check symbol is the one worth 33 mod 32.
  expect(known.display.endsWith('-0ABC-1')).toBe(true);
  expect(confirmsLastFour(known, 'ab c-l')).toBe(true);
  expect(confirmsLastFour(known, '0ABC1')).toBe(false);
  expect(confirmsLastFour(known, '')).toBe(false);
});
