import type { AccountService } from './AccountService';
import type { AccountState } from './accountState';

type ReadableAccount = Pick<AccountService, 'getSnapshot' | 'session'>;

/** "loading" while it is not known yet whose account it is. */
export type AccountIdentity =
  { kind: 'signed-out' } | { kind: 'known'; accountId: string } | { kind: 'loading' };

export function accountIdentity({ getSnapshot, session }: ReadableAccount): AccountIdentity {
  const { status, account } = getSnapshot();
  if (status === 'signed-out') return { kind: 'signed-out' };
  // Sessions stored by older versions of the app don't name their account.
  const accountId = session.get()?.accountId ?? (status === 'signed-in' ? account?.id : undefined);
  return accountId === undefined ? { kind: 'loading' } : { kind: 'known', accountId };
}

export type AccountVerification = 'unknown' | 'verified' | 'not-verified';

export function accountVerification({
  getSnapshot,
}: Pick<AccountService, 'getSnapshot'>): AccountVerification {
  const { status, account, standing, standingKnown } = getSnapshot();
  if (status !== 'signed-in' || !account || !standingKnown) return 'unknown';
  return standing.verified ? 'verified' : 'not-verified';
}

/** True also while it is not known yet whether the member is signed in. */
export const hasAccountCredentials = ({ status, ticket }: AccountState) =>
  status !== 'signed-out' || ticket !== null;
