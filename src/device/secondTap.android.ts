import type { IsSecondTap } from './secondTap.contract';

const QUICK_MS = 500;

/** The middles of two controls are never so near to each other. */
const NEAR = 24;

let last = { pageX: 0, pageY: 0, timestamp: Number.NEGATIVE_INFINITY };

let alertAnsweredAt = Number.NEGATIVE_INFINITY;

/** Alerts are the phone's own: where they were tapped, the next tap lands on what lay below. */
export function noteAnsweredAlert() {
  alertAnsweredAt = performance.now();
}

/** By the finger's own time, counted as `performance.now` is: a busy phone tells of taps late. */
export const isSecondTap = (({ nativeEvent }) => {
  const { pageX, pageY, timestamp } = nativeEvent;
  // Keyboards and screen readers press a control, not a place.
  if (pageX === undefined) return false;
  const isSecond =
    timestamp - alertAnsweredAt < QUICK_MS ||
    (timestamp - last.timestamp < QUICK_MS &&
      Math.hypot(pageX - last.pageX, pageY - last.pageY) < NEAR);
  last = { pageX, pageY, timestamp };
  return isSecond;
}) satisfies IsSecondTap;
