import { retryAfter } from '@/account/api/call';

export const MIN_REFRESH_INTERVAL_MS = 300_000;
export const RETRY_AFTER_ERROR_MS = 30_000;
const LONGEST_RETRY_AFTER_SECONDS = 3600;

export type RefreshOutcome =
  | 'disabled'
  | 'no-server'
  | 'throttled'
  | 'not-modified'
  | 'rate-limited'
  | 'failed'
  | 'rejected'
  | 'updated';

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

  closeAfterSuccess() {
    this.closeFor(MIN_REFRESH_INTERVAL_MS);
  }

  closeAfterFailure() {
    this.closeFor(RETRY_AFTER_ERROR_MS);
  }

  closeAfterRateLimit(response: Response) {
    const seconds = retryAfter(response);
    this.closeFor(
      seconds === null
        ? RETRY_AFTER_ERROR_MS
        : Math.min(seconds, LONGEST_RETRY_AFTER_SECONDS) * 1000,
    );
  }

  private closeFor(milliseconds: number) {
    this.openFrom = this.monotonicNow() + milliseconds;
  }
}
