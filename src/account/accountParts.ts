import { AccountDeletion } from './AccountDeletion';
import { AccountReader } from './AccountReader';
import { AccountStatePublisher } from './AccountStatePublisher';
import type { AuthApi } from './api/authApi';
import type { NoticesApi } from './api/noticesApi';
import { BlockedAccount } from './BlockedAccount';
import { ClearBreak } from './ClearBreak';
import { ClearingWatch } from './ClearingWatch';
import { ClearWish } from './ClearWish';
import { PendingCodeKeeper } from './PendingCodeKeeper';
import { RecoveryCodeIssuer } from './RecoveryCodeIssuer';
import { SignIn } from './SignIn';
import { SignOut, type VisibleUntil } from './SignOut';
import { SessionManager } from './session/SessionManager';
import { TicketKeeper } from './TicketKeeper';
import type { SecureVault } from './vault/secureVault';

export interface AccountServiceOptions {
  api: AuthApi;
  notices: Pick<NoticesApi, 'blockedList' | 'blockedAppeal'>;
  vault: SecureVault;
  randomBytes: (count: number) => Uint8Array;
  randomId: () => string;
  now: () => number;
  /** Whether a clearing of the phone's private data has begun and not ended. */
  isClearing: () => Promise<boolean>;
  /** Run in this order at every sign-out, and once at a start without a session. */
  signOutHooks?: readonly (() => unknown)[];
  /** Hides the member from others; answers until when that did not work. */
  beforeLogout?: (options?: { all: boolean }) => Promise<VisibleUntil>;
  /** Removes what the phone holds for a deleted account; fails when something is left. */
  onAccountDeleted?: (accountId: string) => Promise<unknown>;
}

export type AccountParts = ReturnType<typeof createAccountParts>;

/** Makes what the account service consists of, each with what it needs of the others. */
export function createAccountParts(options: AccountServiceOptions) {
  const { api, vault, now } = options;
  const state = new AccountStatePublisher(options.signOutHooks ?? []);
  const session = new SessionManager({
    api,
    vault,
    now,
    onForcedSignOut: (notice) => state.setSignedOut({ notice }),
  });
  const tickets = new TicketKeeper(vault, state);
  const codes = new PendingCodeKeeper(vault, state, options.randomBytes, now);
  const clearing = new ClearingWatch(state, options.isClearing);
  const clearWish = new ClearWish(vault, session, state);
  const reader = new AccountReader({ api, session, state, codes, now });
  const shared = { ...options, session, state, tickets, codes, clearing, clearWish, reader };
  const signOut = new SignOut({
    ...shared,
    beforeLogout: options.beforeLogout ?? (async () => null),
  });
  const deletion = new AccountDeletion({
    ...shared,
    forgetAccount: options.onAccountDeleted ?? (async () => undefined),
  });
  return {
    vault,
    session,
    state,
    tickets,
    codes,
    clearing,
    clearWish,
    reader,
    signOut,
    deletion,
    signIn: new SignIn(shared),
    codeIssuer: new RecoveryCodeIssuer(shared),
    clearBreak: new ClearBreak(clearing, clearWish, signOut),
    blocked: new BlockedAccount(options.notices, tickets),
  };
}
