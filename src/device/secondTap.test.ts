/*
 * Checks the Android rule for double taps against one press counted at 1000 ms, with later presses
 * on both sides of its limits in time and distance.
 */
import type { GestureResponderEvent } from 'react-native';
import { expect, test } from 'vitest';
import { isSecondTap } from './secondTap.android';

const SAVE = { pageX: 180, pageY: 400 };
/**
 * About 9.4 from SAVE (8 across, 5 up), within the limit of 24; NEXT_DIGIT is 48 away.
 */
const BESIDE = { pageX: 188, pageY: 395 };
const NEXT_DIGIT = { pageX: 228, pageY: 400 };

const pressOf = (place: Partial<typeof SAVE>, timestamp: number) =>
  ({ nativeEvent: { ...place, timestamp } }) as GestureResponderEvent;

test('a tap is a second one a moment after another in the same place', () => {
  const before = { touch: { ...SAVE, timestamp: 1000 }, at: 1000 };
  // 1499 is 499 ms later and still quick; 1500 is exactly 500, which no longer counts.
  const taps = [
    [1100, NEXT_DIGIT, false],
    [1499, BESIDE, true],
    [1500, SAVE, false],
    // A screen reader's press has no place.
    [1100, {}, false],
  ] as const;
  for (const [timestamp, place, isSecond] of taps) {
    expect([timestamp, isSecondTap(pressOf(place, timestamp), before)]).toEqual([
      timestamp,
      isSecond,
    ]);
  }
});
