import type { IsSecondChange, IsSecondTap } from './secondTap.contract';

const QUICK_MS = 500;

/** Browsers count clicks, on and on while they are quick; what a keyboard pressed has no count. */
const isSecondOf = (count: number, pressedAt: number) =>
  count === 2 || (count > 2 && performance.now() - pressedAt < QUICK_MS);

export const isSecondTap = (({ nativeEvent }, { at }) =>
  isSecondOf((nativeEvent as unknown as UIEvent).detail, at)) satisfies IsSecondTap;

/** Switches change while the browser tells of the click. */
export const isSecondChange = (({ at }) =>
  isSecondOf((window.event as UIEvent | undefined)?.detail ?? 0, at)) satisfies IsSecondChange;
