/*
 * Reduces an unsuccessful session call to one reason from a closed list and wraps it in a result
 * whose `kind` tells data from failure. Callers check `kind` first; TypeScript then lets them read
 * either `data` or `reason`.
 */
import { failureOf } from '@/account/session/callResults';
import type { SessionCallResult } from '@/account/session/SessionManager';

export type PresenceFailure =
  | 'network'
  | 'rate-limited'
  | 'profile'
  | 'consents'
  | 'invalid-time'
  | 'auto-unavailable'
  | 'unavailable'
  | 'error'
  | 'signed-out'
  /** Refused on the phone: one of the member's own meetings is on. */
  | 'in-meeting';

interface Failed {
  kind: 'failed';
  reason: PresenceFailure;
}

export type PresenceResult<Data> = { kind: 'ok'; data: Data } | Failed;

export const failed = (reason: PresenceFailure): Failed => ({ kind: 'failed', reason });

export function presenceFailure(
  result: Exclude<SessionCallResult<unknown>, { kind: 'ok' }>,
): PresenceFailure {
  const reason = failureOf(result);
  if (reason === 'not-found') return 'unavailable';
  if (reason !== 'error' && reason !== 'forbidden') return reason;
  // Reached with 'error' or 'forbidden' alone. A result of another kind makes the switch value
  // false, so it falls to the default: 'forbidden' without a known code ends as 'error'.
  switch (result.kind === 'error' && result.code) {
    case 'invalid_time':
      return 'invalid-time';
    case 'auto_status_unavailable':
      return 'auto-unavailable';
    default:
      return 'error';
  }
}
