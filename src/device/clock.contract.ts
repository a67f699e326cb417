export interface Clock {
  /** Epoch milliseconds; the member can move this clock. */
  now(): number;
  /** Milliseconds that only ever grow while the app runs, also while the phone sleeps. */
  monotonicNow(): number;
}
