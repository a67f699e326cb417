const WAIT_SECONDS = [0, 0, 0, 0, 30, 60, 300, 900];
const LONGEST_WAIT_SECONDS = 3600;

/** Seconds to wait after so many wrong codes in a row. */
export function delayFor(failures: number): number {
  return failures < 0 ? 0 : (WAIT_SECONDS[failures] ?? LONGEST_WAIT_SECONDS);
}

export interface AttemptTimes {
  failures: number;
  /** Wall clock at the last recorded attempt. */
  lastAt: number;
  wall: number;
  mono: number;
  /** Monotonic clock at the last wrong code since the app started; null without one. */
  monoAtLastFailure: number | null;
}

/**
 * Milliseconds until the next attempt. The wall clock carries the wait over a restart of the app;
 * the monotonic clock keeps it when somebody moves the wall clock forward.
 */
function remainingWait(times: AttemptTimes): number {
  const delay = delayFor(times.failures) * 1000;
  if (delay === 0) return 0;
  const byWall = times.lastAt + delay - times.wall;
  const byMono =
    times.monoAtLastFailure === null ? 0 : times.monoAtLastFailure + delay - times.mono;
  return Math.max(0, byWall, byMono);
}

/** Wall-clock time of the next attempt; null when it may be made now. */
export function nextAttemptAt(times: AttemptTimes): number | null {
  const wait = remainingWait(times);
  return wait > 0 ? times.wall + wait : null;
}
