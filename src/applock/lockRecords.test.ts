/*
 * Checks that stored lock records are accepted only when every field fits, and that anything else
 * is answered with null instead of an exception.
 */
import { expect, test } from 'vitest';
import { parseAttempts, parseSecret } from './lockRecords';

/**
 * The lengths matter: 22 base64url characters hold 16 bytes and 43 hold 32, as the schema demands.
 */
const SECRET = {
  v: 1,
  alg: 'pbkdf2-sha256',
  iter: 10_000,
  salt: 'A'.repeat(22),
  hash: '_'.repeat(43),
  timeout: 300,
};

test('takes a stored code only when all of it can be trusted', () => {
  expect(parseSecret(JSON.stringify({ ...SECRET, bio: true, more: 1 }))).toEqual({
    ...SECRET,
    bio: true,
  });
  expect(parseSecret(JSON.stringify(SECRET))).toEqual(SECRET);
  // Each entry spoils one field of a valid record; 24 characters, for instance, decode to 18
  // bytes.
  const spoiled = [
    { v: 2 },
    { alg: 'md5' },
    { iter: 999 },
    { iter: 100_001 },
    { iter: 10_000.5 },
    { salt: `${SECRET.salt}==` },
    { salt: 'A'.repeat(24) },
    { hash: '+'.repeat(43) },
    { timeout: 120 },
    { bio: false },
  ];
  for (const change of spoiled) {
    expect(
      parseSecret(JSON.stringify({ ...SECRET, ...change })),
      JSON.stringify(change),
    ).toBeNull();
  }
  for (const text of ['', 'null', '[]', '{']) expect(parseSecret(text)).toBeNull();
});

test('takes a count of wrong codes only when it is one', () => {
  expect(parseAttempts('{"failures":3,"lastAt":12.5}')).toEqual({ failures: 3, lastAt: 12.5 });
  // JSON.parse turns 1e999 into Infinity, which must not pass as a time.
  for (const text of ['{}', '{"failures":-1,"lastAt":0}', '{"failures":1,"lastAt":1e999}', 'x']) {
    expect(parseAttempts(text), text).toBeNull();
  }
});
