/*
 * Turns what came of a signed-in call into results that a screen can act on. Reads and writes both
 * go through callSafely, which makes a throw look like a network failure, and part ways after it.
 * A read ends with data or with a reason; a write must also tell when the server refused the
 * content and when it is unknown whether the change went through. For plain failures both take
 * their reason from failureOf.
 */
import type { ApiResult } from '@/api/call';
import type { FieldErrors, ReplyOutcome } from '@/api/reply';
import type { SessionCallResult } from './SessionManager';

/** Why a signed-in call failed, as far as a member can do something about it. */
export type FailureReason =
  | 'network'
  | 'rate-limited'
  | 'consents'
  | 'profile'
  | 'forbidden'
  | 'not-found'
  | 'unavailable'
  | 'error'
  | 'signed-out';

interface Failed {
  kind: 'failed';
  reason: FailureReason;
}

export type ReadResult<Data> = { kind: 'ok'; data: Data } | Failed;

export type WriteResult<Data> =
  | { kind: 'ok'; data: Data }
  | { kind: 'invalid'; detail: string; errors: FieldErrors }
  | { kind: 'conflict'; code: string; detail: string; errors: FieldErrors; state: unknown }
  /** The change may have been applied or not. */
  | { kind: 'uncertain' }
  | Failed;

/** The account service, as far as signed-in calls need it. */
export interface SignedIn {
  readonly session: {
    call<Data>(
      request: (access: string) => Promise<ApiResult<Data>>,
    ): Promise<SessionCallResult<Data>>;
  };
}

export function failureOf(
  result: Exclude<SessionCallResult<unknown>, { kind: 'ok' }>,
): FailureReason {
  switch (result.kind) {
    case 'error':
      return refusalReason(result);
    case 'network':
    case 'offline':
      return 'network';
    // Covers signed-out, discarded, frozen and blocked. A caller can't tell a frozen account from
    // an ordinary sign-out here; that news goes out through the session manager's onForcedSignOut.
    default:
      return 'signed-out';
  }
}

function refusalReason({ status, code }: { status: number; code: string }): FailureReason {
  // The order of these checks matters. A status of 500 or more is 'network' whatever its code, and
  // the two codes below must come before the bare 403, which would swallow them if they arrive
  // with that status. Likewise a 404 is 'not-found' only with the code not_found, and
  // 'unavailable' with any other.
  if (status >= 500) return 'network';
  if (status === 429) return 'rate-limited';
  if (code === 'consents_required') return 'consents';
  if (code === 'profile_required') return 'profile';
  if (status === 403) return 'forbidden';
  if (code === 'not_found') return 'not-found';
  if (status === 404) return 'unavailable';
  return 'error';
}

export async function sessionRead<Data>(
  { session }: SignedIn,
  operation: (access: string) => Promise<ApiResult<Data>>,
): Promise<ReadResult<Data>> {
  const result = await callSafely(session, operation);
  return result.kind === 'ok' ? result : { kind: 'failed', reason: failureOf(result) };
}

export async function sessionWrite<Data>(
  { session }: SignedIn,
  operation: (access: string) => Promise<ApiResult<ReplyOutcome<Data>>>,
): Promise<WriteResult<Data>> {
  const result = await callSafely(session, operation);
  switch (result.kind) {
    case 'ok':
      return outcomeOf(result.data);
    case 'network':
    case 'discarded':
      return { kind: 'uncertain' };
    case 'error':
      // Other errors leave the switch and count as failed. So does 'offline': it arises only after
      // a 401 to the write itself, when the token could not be renewed, so nothing was changed.
      if (result.status >= 500) return { kind: 'uncertain' };
  }
  return { kind: 'failed', reason: failureOf(result) };
}

/** The session throws when the phone can't keep a renewed token; the call itself had no answer. */
export const callSafely = <Data>(
  session: SignedIn['session'],
  operation: (access: string) => Promise<ApiResult<Data>>,
): Promise<SessionCallResult<Data>> =>
  session.call(operation).catch(() => ({ kind: 'network' }) as const);

function outcomeOf<Data>(outcome: ReplyOutcome<Data>): WriteResult<Data> {
  if (outcome.kind === 'done') return { kind: 'ok', data: outcome.value };
  const { status, code, detail, errors, state } = outcome;
  // Only a 400 is about the content sent. Any other status, such as 409, becomes a conflict, which
  // also hands on the code and the server's state.
  return status === 400
    ? { kind: 'invalid', detail, errors }
    : { kind: 'conflict', code, detail, errors, state };
}
