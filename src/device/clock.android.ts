import type { Clock } from './clock.contract';

export const clock = {
  now: () => Date.now(),
  monotonicNow: () => performance.now(),
} satisfies Clock;
