/*
 * Sends a run of taps at one spot through `isMeantForAnother` and tells `countPress` of those that
 * count, checking the outcome of each.
 */
import type { GestureResponderEvent } from 'react-native';
import { expect, test, vi } from 'vitest';
import { countPress, isMeantForAnother } from './doubleTap';

vi.mock('@/device/secondTap', () => import('@/device/secondTap.android'));

test('only a double tap that has met another control is ignored', () => {
  // As the phone does, one object for all.
  const press = { nativeEvent: {} } as GestureResponderEvent;
  const taps = [
    ['open', 0, true],
    ['delete', 300, false],
    // The ignored one doesn't prolong the waiting.
    ['delete', 600, true],
    ['delete', 900, true],
    ['close', 1300, false],
    ['close', 5000, true],
  ] as const;
  for (const [identity, timestamp, counts] of taps) {
    // Overwrites the event in place, so had `countPress` kept it instead of copying its numbers,
    // each tap would be compared with itself.
    Object.assign(press.nativeEvent, { pageX: 100, pageY: 100, timestamp });
    expect([timestamp, !isMeantForAnother({ identity }, press)]).toEqual([timestamp, counts]);
    if (counts) countPress({ identity }, press);
  }
});
