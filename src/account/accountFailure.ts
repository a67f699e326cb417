/*
 * Turns the failed results of server calls into the kinds of failure that the account code acts
 * on. Plain calls go through mapError; signed-in calls go through sessionFailure, which hands
 * server errors on to it and reduces the rest to "network" or "error".
 */
import type { ApiResult } from '@/api/call';
import type { SessionCallResult } from './session/SessionManager';

export type AccountFailure =
  | { kind: 'rate-limited' | 'pin-locked'; retryAfterSeconds: number | null }
  | { kind: 'wrong-pin' | 'wrong-code'; attemptsLeft: number | null }
  | {
      /**
       * The kinds come from the table's values, so a new entry there widens this type by itself.
       */
      kind: 'network' | 'unavailable' | 'error' | (typeof KIND_OF_CODE)[keyof typeof KIND_OF_CODE];
    };

/**
 * Several codes may share one kind: a stale, an expired and an invalid ticket all become "stale".
 */
const KIND_OF_CODE = {
  ticket_pin_exhausted: 'ticket-exhausted',
  ticket_exhausted: 'ticket-exhausted',
  ticket_stale: 'stale',
  ticket_expired: 'stale',
  ticket_invalid: 'stale',
  ticket_wrong_kind: 'wrong-kind',
  account_blocked: 'blocked',
  recovery_code_invalid: 'code-invalid',
  recovery_ref_taken: 'ref-taken',
  consents_outdated: 'consents-outdated',
  consents_unavailable: 'consents-unavailable',
  consents_required: 'consents-required',
  handle_code_invalid: 'handle-code-invalid',
  not_verified: 'not-verified',
  target_frozen: 'target-frozen',
  forbidden: 'forbidden',
} as const;

/**
 * Only own keys count; with "in", a code such as "constructor" would pass and yield a function as
 * the kind.
 */
const isKnownCode = (code: string): code is keyof typeof KIND_OF_CODE =>
  Object.hasOwn(KIND_OF_CODE, code);

type FailedResult = Exclude<ApiResult<unknown>, { kind: 'ok' }>;

export function mapError(result: FailedResult): AccountFailure {
  // The status goes first: a server that fails counts as no answer, whatever code it sends along.
  if (result.kind === 'network' || result.status >= 500) return { kind: 'network' };
  const { status, code, retryAfterSeconds, attemptsLeft } = result;
  if (status === 429) return { kind: 'rate-limited', retryAfterSeconds };
  // Either sign is enough: a 423 with an unknown code, or a 400 with pin_locked.
  if (status === 423 || code === 'pin_locked') return { kind: 'pin-locked', retryAfterSeconds };
  if (code === 'pin_wrong') return { kind: 'wrong-pin', attemptsLeft };
  if (code === 'recovery_code_wrong') return { kind: 'wrong-code', attemptsLeft };
  if (isKnownCode(code)) return { kind: KIND_OF_CODE[code] };
  // Reached only by codes without a meaning of their own, so a 404 with not_verified never gets
  // here.
  return { kind: status === 404 ? 'unavailable' : 'error' };
}

export const isPinRefused = ({ kind }: { kind: string }) =>
  kind === 'wrong-pin' || kind === 'pin-locked';

/** For signed-in calls: a session that ended meanwhile has its own notice, so "error" will do. */
export function sessionFailure(
  result: Exclude<SessionCallResult<unknown>, { kind: 'ok' }>,
): AccountFailure {
  if (result.kind === 'error') return mapError(result);
  return { kind: result.kind === 'network' || result.kind === 'offline' ? 'network' : 'error' };
}
