import type { GestureResponderEvent } from 'react-native';

/** From one tap of a double tap to the next, at most. */
const DOUBLE_TAP_MS = 500;

/** How far apart the two land, at most; the middles of two controls are never so near. */
const DOUBLE_TAP_DISTANCE = 24;

interface Control {
  identity: unknown;
  /** What pressing it does, in words. */
  meaning: string | undefined;
}

interface Tap extends Control {
  at: number;
  x: number;
  y: number;
}

let last: Tap | null = null;

/** Whether the press was meant for this control, or for another one that stood there before. */
export function isMeantFor(control: Control, event: GestureResponderEvent): boolean {
  const { pageX: x, pageY: y, timestamp } = event.nativeEvent;
  // Keyboards and screen readers press a control, not a place.
  if (x === undefined) return true;
  // The finger's own time: a busy phone hears of both taps late. Browsers tell it elsewhere.
  const at = timestamp ?? event.timeStamp;
  const found = last && isSecondTap(last, at, x, y) ? last : control;
  const isFound = found.identity === control.identity && found.meaning === control.meaning;
  // A third tap was still meant for what the first one found.
  last = { ...found, at, x, y };
  return isFound;
}

const isSecondTap = (first: Tap, at: number, x: number, y: number) =>
  at - first.at < DOUBLE_TAP_MS && Math.hypot(x - first.x, y - first.y) < DOUBLE_TAP_DISTANCE;
