import { requireOptionalNativeModule } from 'expo';
import type { Clock } from './clock.contract';

/** In modules/boot-clock. */
const bootClock = requireOptionalNativeModule<{ now(): number }>('BootClock');

export const clock = {
  now: () => Date.now(),
  // The engine's own clock stands still while the phone sleeps: an hour's wait would take a day.
  monotonicNow: () => bootClock?.now() ?? performance.now(),
} satisfies Clock;
