import type { GestureResponderEvent } from 'react-native';
import { expect, test } from 'vitest';
import { isSecondTap } from './secondTap.android';

const SAVE = { pageX: 180, pageY: 400 };
const BESIDE = { pageX: 188, pageY: 395 };
const NEXT_DIGIT = { pageX: 228, pageY: 400 };

test('a tap is a second one a moment after another in the same place', () => {
  const taps = [
    [1000, SAVE, false],
    [1499, BESIDE, true],
    // Of a row of quick taps, all belong together.
    [1998, SAVE, true],
    [2498, SAVE, false],
    [2600, NEXT_DIGIT, false],
    // A screen reader's press has neither place nor time.
    [2700, {}, false],
    [2800, NEXT_DIGIT, true],
  ] as const;
  for (const [timestamp, place, isSecond] of taps) {
    const press = { nativeEvent: { ...place, timestamp } } as GestureResponderEvent;
    expect([timestamp, isSecondTap(press)]).toEqual([timestamp, isSecond]);
  }
});
