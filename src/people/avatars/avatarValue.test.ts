/*
 * Pins down which raw avatars are accepted and how a photo survives being kept without its
 * address. The table feeds parseAvatarField one spoilt detail at a time, so that each row fails
 * for a single reason. The last test follows one photo from record to snapshot and back.
 */
import { expect, test } from 'vitest';
import {
  parseAvatarField,
  parseSnapshot,
  photoPath,
  sameSnapshot,
  snapshotOf,
  valueOfSnapshot,
} from './avatarValue';

/**
 * Has a letter, so that toUpperCase changes it, and a single 1, so that replacing it gives another
 * proper id.
 */
const ID = '0a000000-0000-4000-8000-000000000001';
/**
 * 64 characters, the exact length of a digest, with letters for the test with capitals.
 */
const SHA = 'ab'.repeat(32);
const url = `/api/avatars/${ID}/${SHA}`;
const photo = { kind: 'photo', sha256: SHA, url };
/**
 * Without "as const" the kind would be any string, and sameSnapshot would not take it.
 */
const preset = { kind: 'preset', preset: 'sun-c01' } as const;
const unknown = { kind: 'unknown' };

test.each([
  ['no member', undefined, undefined],
  ['null', null, null],
  ['a preset', { ...preset, more: 1 }, preset],
  [
    'a preset of a newer server',
    { kind: 'preset', preset: 'star-c99' },
    { kind: 'preset', preset: 'star-c99' },
  ],
  ['a photo', photo, photo],
  ['a text', 'sun-c01', unknown],
  ['a list', [photo], unknown],
  ['an id too long', { kind: 'preset', preset: 'a'.repeat(25) }, unknown],
  ['an id with a capital', { kind: 'preset', preset: 'Sun-c01' }, unknown],
  ['a digest with capitals', { ...photo, sha256: SHA.toUpperCase() }, unknown],
  ['somebody else’s photo', { ...photo, url: photoPath(ID.replace('1', '2'), SHA) }, unknown],
  ['a photo from elsewhere', { ...photo, url: `https://elsewhere.test${url}` }, unknown],
])('reads %s', (_, raw, value) => {
  expect(parseAvatarField(raw, ID)).toEqual(value);
});

test('a photo needs a proper person, whose id may be in capitals', () => {
  expect(parseAvatarField(photo, ID.toUpperCase())).toEqual(photo);
  // The address does fit the person "x" here, so it is the form of the id alone that fails.
  expect(parseAvatarField({ ...photo, url: `/api/avatars/x/${SHA}` }, 'x')).toEqual(unknown);
});

test('a contact keeps no address, and gets it back from its own id', () => {
  const read = parseAvatarField(photo, ID);
  const kept = snapshotOf(read);
  expect(kept).toEqual({ kind: 'photo', sha256: SHA });
  expect(parseSnapshot(kept)).toEqual(kept);
  expect(valueOfSnapshot(kept, ID)).toEqual(photo);
  expect(valueOfSnapshot(undefined, ID)).toBeNull();
  expect(snapshotOf({ kind: 'unknown' })).toBeUndefined();
  // The photo has three members because of its url. The second has two, but no sha256. The empty
  // list and the last one have too few.
  for (const spoilt of [photo, { ...preset, kind: 'photo' }, [], null, 'x', { kind: 'preset' }]) {
    expect(parseSnapshot(spoilt)).toBeNull();
  }
  expect(sameSnapshot(undefined, undefined)).toBe(true);
  expect(sameSnapshot(kept, { kind: 'photo', sha256: SHA })).toBe(true);
  expect(sameSnapshot(kept, preset)).toBe(false);
  expect(sameSnapshot(kept, undefined)).toBe(false);
});
