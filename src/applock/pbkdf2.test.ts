/*
 * Compares the key derivation with Node's own PBKDF2 for short, long and non-ASCII codes, counts
 * its pauses on the way, and tries the byte comparison on small arrays.
 */
import { pbkdf2Sync } from 'node:crypto';
import { expect, test } from 'vitest';
import { equalBytes, pbkdf2Sha256 } from './pbkdf2';

test('derives the standard key and lets other work run meanwhile', async () => {
  const cases: [code: string, iterations: number][] = [
    ['4821', 1],
    ['482193', 10_000],
    ['zażółć 😀'.repeat(9), 1501],
  ];
  for (const [code, iterations] of cases) {
    const salt = Uint8Array.from({ length: 16 }, (_, i) => i * 17);
    let pauses = 0;
    const key = await pbkdf2Sha256(code, salt, iterations, async () => {
      pauses += 1;
    });
    expect(Buffer.from(key)).toEqual(pbkdf2Sync(code, salt, iterations, 32, 'sha256'));
    // A pause falls on each full 500 rounds: none for 1 round, 20 for 10,000 and 3 for 1501, whose
    // last round ends without one.
    expect(pauses).toBe(Math.floor(iterations / 500));
  }
  await expect(pbkdf2Sha256('4821', new Uint8Array(16), 1.5)).rejects.toThrow('iterations');
});

test('bytes are equal only in every place and in length', () => {
  const bytes = (...values: number[]) => new Uint8Array(values);
  expect(equalBytes(bytes(1, 2), bytes(1, 2))).toBe(true);
  expect(equalBytes(bytes(), bytes())).toBe(true);
  expect(equalBytes(bytes(1, 2), bytes(1, 3))).toBe(false);
  // The third byte differs from nothing but a gap read as 0, so the lengths alone decide.
  expect(equalBytes(bytes(1, 2), bytes(1, 2, 0))).toBe(false);
});
