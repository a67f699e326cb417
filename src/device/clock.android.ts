import { requireOptionalNativeModule } from 'expo';
import type { Clock } from './clock.contract';

/** In modules/phone-clock. */
const phoneClock = requireOptionalNativeModule<{ sinceBoot(): number }>('PhoneClock');

export const clock = {
  now: () => Date.now(),
  // The engine's own clock stands still while the phone sleeps: an hour's wait would take a day.
  monotonicNow: () => phoneClock?.sinceBoot() ?? performance.now(),
} satisfies Clock;
