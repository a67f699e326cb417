/*
 * Checks the hand-written hashing, UTF-8 and base64 code against Node's `crypto` and `Buffer`,
 * which serve as the reference. Inputs come from a fixed formula, so a failure repeats exactly,
 * and byte results are compared as hex. Expected values are written out only where the platform
 * would answer differently or has no counterpart.
 */
import { createHash, createHmac } from 'node:crypto';
import { expect, test } from 'vitest';
import { bytesToBase64, fromBase64Url, SLICE_BYTES, toBase64Url } from './base64';
import { clampCodePoints, codePointLength } from './codePoints';
import { createHmacSha256 } from './hmacSha256';
import { sha256Bytes, sha256Hex } from './sha256';
import { utf8Bytes } from './utf8';

/**
 * The length shifts the whole pattern, so inputs of different lengths don't start alike:
 * `bytes(4)` is 4, 155, 50, 201.
 */
const bytes = (length: number) => Uint8Array.from({ length }, (_, i) => (i * 151 + length) & 0xff);
const hex = (value: Uint8Array) => Buffer.from(value).toString('hex');

// Around the sizes at which the closing bytes need a block more.
const LENGTHS = [0, 1, 55, 56, 63, 64, 65, 119, 120, 128, 5000];

test('hashes agree with the platform for every block boundary', () => {
  // 55 bytes and the 9 closing ones just fill a block of 64; 56 already need a second.
  for (const length of LENGTHS) {
    const message = bytes(length);
    expect(hex(sha256Bytes(message))).toBe(createHash('sha256').update(message).digest('hex'));
    // A view into a larger buffer, as a network answer may be.
    expect(hex(sha256Bytes(bytes(9000).subarray(3, 3 + length)))).toBe(
      createHash('sha256')
        .update(bytes(9000).subarray(3, 3 + length))
        .digest('hex'),
    );
  }
  expect(sha256Hex('żółć')).toBe(createHash('sha256').update('żółć').digest('hex'));
});

test('keyed hashes agree with the platform, and one instance serves many messages', () => {
  // Keys up to 64 bytes are filled up with zeros, longer ones are hashed first; 64 and 65 stand on
  // either side of that limit.
  for (const keyLength of [0, 4, 64, 65, 200]) {
    const key = bytes(keyLength);
    const hmac = createHmacSha256(key);
    for (const length of LENGTHS) {
      expect(hex(hmac.mac(bytes(length)))).toBe(
        createHmac('sha256', key).update(bytes(length)).digest('hex'),
      );
    }
  }
});

test('repeated hashing of words in place equals hashing their bytes', () => {
  const key = utf8Bytes('4821');
  const hmac = createHmacSha256(key);
  const words = new Uint32Array([1, 0xffffffff, 0x80000000, 4, 5, 6, 7, 8]);
  let expected = Buffer.alloc(32);
  words.forEach((word, i) => {
    // Big-endian, the order in which SHA-256 reads its words.
    expected.writeUInt32BE(word, i * 4);
  });
  for (let i = 0; i < 50; i++) {
    // The same array is input and output, so each round hashes the result of the one before.
    hmac.macWords(words, words);
    expected = createHmac('sha256', key).update(expected).digest();
  }
  expect([...words].map((_, i) => expected.readUInt32BE(i * 4))).toEqual([...words]);
});

test('texts become UTF-8, a lone surrogate its own three bytes', () => {
  const text = 'aż€😀\u07ff\u0800\uffff';
  expect(hex(utf8Bytes(text))).toBe(Buffer.from(text).toString('hex'));
  // Written out, because `Buffer` would put the replacement character in place of each half.
  expect(hex(utf8Bytes('\ud83d!\ude00'))).toBe('eda0bd21edb880');
});

test('both base64 forms agree with the platform, also past one slice', () => {
  // One byte past the slice leaves a second slice of a single byte, which ends in padding.
  for (const length of [0, 1, 2, 3, 16, 32, 256, SLICE_BYTES, SLICE_BYTES + 1]) {
    const value = bytes(length);
    expect(bytesToBase64(value)).toBe(Buffer.from(value).toString('base64'));
    expect(toBase64Url(value)).toBe(Buffer.from(value).toString('base64url'));
    expect(hex(fromBase64Url(toBase64Url(value)) as Uint8Array)).toBe(hex(value));
  }
  // In turn: a length that leaves one character over, padding, the standard alphabet's signs, and
  // a letter outside the alphabet.
  for (const text of ['AAAAA', 'AA==', 'A+/A', 'AAż']) expect(fromBase64Url(text)).toBeNull();
});

test('texts are counted and cut by code points', () => {
  // The emoji takes two units of `length`, which would give 4 here.
  expect(codePointLength('a😀ż')).toBe(3);
  expect(clampCodePoints('a😀ż', 2)).toBe('a😀');
  expect(clampCodePoints('a😀ż', 3)).toBe('a😀ż');
});
