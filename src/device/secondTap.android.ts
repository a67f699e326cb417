import type { IsSecondChange, IsSecondTap } from './secondTap.contract';

const QUICK_MS = 500;

/** The middles of two controls are never so near to each other. */
const NEAR = 24;

let alertAnsweredAt = Number.NEGATIVE_INFINITY;

/** Alerts are the phone's own: where they were tapped, the next tap lands on what lay below. */
export function noteAnsweredAlert() {
  alertAnsweredAt = performance.now();
}

/** By the finger's own time, counted as `performance.now` is: a busy phone tells of taps late. */
export const isSecondTap = (({ nativeEvent }, { touch: first }) => {
  const { pageX, pageY, timestamp } = nativeEvent;
  // Keyboards and screen readers press a control, not a place.
  if (pageX === undefined) return false;
  if (timestamp - alertAnsweredAt < QUICK_MS) return true;
  if (first?.pageX === undefined) return false;
  const distance = Math.hypot(pageX - first.pageX, pageY - first.pageY);
  return timestamp - first.timestamp < QUICK_MS && distance < NEAR;
}) satisfies IsSecondTap;

export const isSecondChange = (({ at }) =>
  performance.now() - at < QUICK_MS) satisfies IsSecondChange;
