/*
 * Maps a reason for failure to the text shown for it. Two reasons need more than their name: a
 * rate limit reads differently once the waiting time is known, and a lost connection reads
 * differently after an appeal was sent.
 */
import { pl } from '@/text/pl';
import type { AppealRefusal } from '../api/noticesApi';

export type NoticesFailure =
  AppealRefusal | 'rate-limited' | 'network' | 'signed-out' | 'unavailable' | 'error';

/** `afterSend`: an appeal may have arrived although no answer came. */
export function noticesFailureText(
  reason: NoticesFailure,
  retryAfterSeconds: number | null,
  afterSend: boolean,
): string {
  const { appeal, errors } = pl.notices;
  // There is no default, so under strict checks a new reason without a case fails to compile.
  switch (reason) {
    case 'too-short':
      return appeal.tooShort;
    case 'exists':
      return errors.exists;
    case 'closed':
      return errors.closed;
    case 'not-found':
      return errors.notFound;
    case 'rate-limited':
      // Compared with null, not by truthiness, so 0 seconds still gives the text with a time.
      return retryAfterSeconds === null
        ? errors.rateLimitedNoTime
        : errors.rateLimited(retryAfterSeconds);
    case 'network':
      return afterSend ? errors.network : errors.loadNetwork;
    case 'signed-out':
      return errors.signedOut;
    case 'unavailable':
      return pl.account.errors.unavailable;
    case 'error':
      return errors.generic;
  }
}
