import type { IsSecondTap } from './secondTap.contract';

/** Browsers count them; what a keyboard pressed has no count. */
export const isSecondTap = (({ nativeEvent }) =>
  (nativeEvent as unknown as UIEvent).detail > 1) satisfies IsSecondTap;
