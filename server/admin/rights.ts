import { owedConsents } from '../account/consents';
import type { Account } from '../account/records';
import { signedIn } from '../account/sessions';
import { Refusal } from '../http/Answer';
import type { Call } from '../http/endpoints';

/** What a main admin's right depends on; the region is a code, null for an online meeting. */
interface Scope {
  fellowship: string;
  region: string | null;
}

/**
 * Whose call this is. All of the administration refuses with a 403: its callers take a 409 for a
 * change that somebody else made.
 */
export function signedInWithProfile(call: Call): Account {
  const { account } = signedIn(call);
  if (owedConsents(call.world, account).length > 0) throw new Refusal(403, 'consents_required');
  if (!account.profile) throw new Refusal(403, 'profile_required');
  return account;
}

export const activeRoles = ({ roles }: Account) =>
  roles.filter(({ status }) => status === 'active');

/** One role must cover both the fellowship and the region. */
export const isMainAdminOf = (account: Account, { fellowship, region }: Scope) =>
  activeRoles(account).some(
    ({ role, scope_fellowship, scope_region }) =>
      role === 'main_admin' &&
      (scope_fellowship === null || scope_fellowship === fellowship) &&
      (scope_region === null || scope_region.code === region),
  );

export const runsGroup = (account: Account, group: Scope & { id: number }) =>
  isMainAdminOf(account, group) ||
  activeRoles(account).some((held) => held.role === 'meeting_admin' && held.group?.id === group.id);
