/*
 * Pins down the arithmetic of picture sizes, with numbers chosen at the edges of rounding and of
 * the profiles' limits.
 */
import { expect, test } from 'vitest';
import { PICTURE_PROFILES, sizeToSend, smallerPngSize } from './pictureSizes';

const { avatar, poster } = PICTURE_PROFILES;
const MIB = 1024 * 1024;
const size = (width: number, height: number) => ({ width, height });

test('an avatar is the middle of the picture, and a poster all of it', () => {
  // The spare width is 999, and half of it is rounded down to 499. The area is in pixels of the
  // original, the size in those of the result.
  expect(sizeToSend(size(4000, 3001), avatar)).toEqual({
    area: { originX: 499, originY: 0, ...size(3001, 3001) },
    size: size(640, 640),
  });
  expect(sizeToSend(size(500, 700), avatar)?.size).toEqual(size(500, 500));
  expect(sizeToSend(size(4000, 3000), poster)).toEqual({ size: size(1600, 1200) });
  expect(sizeToSend(size(100, 50), poster)).toEqual({ size: size(100, 50) });
});

test('what is too small once it has been made to fit is of no use as an avatar', () => {
  expect(sizeToSend(size(100, 63), avatar)).toBeNull();
  // Scaled by a quarter, 255 gives 63.75 and rounds up to the required 64, while 250 gives 62.5
  // and reaches just 63.
  expect(sizeToSend(size(6400, 255), avatar)).toMatchObject({ size: size(64, 64) });
  expect(sizeToSend(size(6400, 250), avatar)).toBeNull();
});

// The poster aims at 876 but is held at its smallest side, 1024. The last avatar is already at its
// smallest side, so there is nothing to gain.
test.each([
  [size(640, 640), 2 * MIB, avatar, size(429, 429)],
  [size(1600, 1000), 3 * MIB, poster, size(1024, 640)],
  [size(320, 320), 2 * MIB, avatar, null],
])('a PNG of %j and %i bytes', (picture, bytes, profile, smaller) => {
  expect(smallerPngSize(picture, bytes, profile)).toEqual(smaller);
});
