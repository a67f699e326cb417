const MIN_REFRESH_INTERVAL_MS = 300_000;
export const RETRY_AFTER_ERROR_MS = 30_000;
export const LONGEST_RETRY_AFTER_SECONDS = 3600;

/** What a refresh came to, whether or not it asked the server. */
export type RefreshOutcome =
  | 'disabled'
  | 'no-server'
  | 'throttled'
  | 'not-modified'
  | 'rate-limited'
  | 'failed'
  | 'rejected'
  | 'updated';

type Answer =
  | { kind: 'updated' | 'not-modified' | 'failed' | 'rejected' }
  | { kind: 'rate-limited'; retryAfterSeconds: number | null };

/** Holds back the next refresh for as long as the last one's outcome asks; the first is free. */
export class RefreshThrottle {
  private openFrom = 0;

  constructor(private readonly monotonicNow: () => number) {}

  isClosed(): boolean {
    return this.monotonicNow() < this.openFrom;
  }

  open() {
    this.openFrom = 0;
  }

  closeAfter(answer: Answer) {
    this.openFrom = this.monotonicNow() + waitAfter(answer);
  }
}

function waitAfter(answer: Answer): number {
  switch (answer.kind) {
    case 'updated':
    case 'not-modified':
      return MIN_REFRESH_INTERVAL_MS;
    case 'rate-limited': {
      const { retryAfterSeconds: seconds } = answer;
      if (seconds !== null) return Math.min(seconds, LONGEST_RETRY_AFTER_SECONDS) * 1000;
    }
  }
  return RETRY_AFTER_ERROR_MS;
}
