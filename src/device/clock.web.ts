/*
 * Runs on the browser's clocks, each moved ahead by its own offset from the phone controls.
 */
import type { Clock } from './clock.contract';
import { phoneControls } from './phone/controls';

export const clock = {
  now: () => Date.now() + phoneControls().wallClockAheadMs,
  monotonicNow: () => performance.now() + phoneControls().monotonicClockAheadMs,
} satisfies Clock;
