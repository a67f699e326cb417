/*
 * Sorts the outcome of a session call into the kinds that the roles screens handle, and finds the
 * words for each. rolesResultOf has to be told whether the call changes something: without an
 * answer, a read has merely failed, but a write may have been made. roleMessage then turns the
 * result into a text or null.
 */
import { type AccountFailure, mapError } from '@/account/accountFailure';
import type { SessionCallResult } from '@/account/session/SessionManager';
import { pl } from '@/text/pl';

const { errors } = pl.account.roles;

/** What the server refuses for a reason that the admin can read and act on. */
const ROLE_REFUSALS = {
  profile_required: errors.profileRequired,
  already_verified: errors.alreadyVerified,
  already_admin: errors.alreadyAdmin,
  role_expired: errors.roleExpired,
  target_inactive: errors.targetInactive,
  target_has_roles: errors.targetHasRoles,
  self_target: errors.selfTarget,
  target_deleting: errors.targetDeleting,
  not_expired: errors.notExpired,
  group_required: errors.generic,
  not_found: errors.notFound,
};
type RoleRefusal = keyof typeof ROLE_REFUSALS;

/**
 * Looks at own keys only, so that a code such as `toString` doesn't pass as a refusal.
 */
const isRoleRefusal = (code: string): code is RoleRefusal => Object.hasOwn(ROLE_REFUSALS, code);

export type RolesResult<Data> =
  | { kind: 'ok'; data: Data }
  | { kind: 'refused'; code: RoleRefusal }
  /** A change may have been made or not. */
  | { kind: 'uncertain' }
  | { kind: 'signed-out' }
  | AccountFailure;

export function rolesResultOf<Data>(
  result: SessionCallResult<Data>,
  isWrite: boolean,
): RolesResult<Data> {
  switch (result.kind) {
    case 'ok':
      return result;
    case 'error': {
      const { code } = result;
      // Comes before mapError, so that a code from the table keeps its own text.
      if (isRoleRefusal(code)) return { kind: 'refused', code };
      const failure = mapError(result);
      // An error can also map to a network failure, and then a write is as open as one without an
      // answer.
      return isWrite && failure.kind === 'network' ? { kind: 'uncertain' } : failure;
    }
    case 'network':
    case 'offline':
      return { kind: isWrite ? 'uncertain' : 'network' };
    case 'discarded':
      // A discarded answer doesn't undo a write that the server may already have made.
      return { kind: isWrite ? 'uncertain' : 'signed-out' };
    default:
      return { kind: 'signed-out' };
  }
}

/** Null where there is nothing to regret, or nothing to be sure of. */
export function roleMessage(result: RolesResult<unknown>): string | null {
  switch (result.kind) {
    case 'ok':
    case 'uncertain':
      return null;
    case 'refused':
      return ROLE_REFUSALS[result.code];
    case 'handle-code-invalid':
      return errors.handleCodeInvalid;
    case 'not-verified':
      return errors.notVerified;
    case 'target-frozen':
      return errors.targetFrozen;
    case 'forbidden':
      return errors.forbidden;
    case 'rate-limited':
      return errors.rateLimited;
    case 'network':
      return errors.network;
    case 'signed-out':
      return errors.signedOut;
    default:
      return errors.generic;
  }
}
