import { Listeners } from '@/frame/state/Listeners';
import { type AccountState, INITIAL_ACCOUNT_STATE, NOTHING_KNOWN } from './accountState';

/** Holds the one account state and tells of its changes. */
export class AccountStatePublisher {
  private state = INITIAL_ACCOUNT_STATE;
  private readonly listeners = new Listeners();

  constructor(private readonly signOutHooks: readonly (() => unknown)[]) {}

  readonly getSnapshot = () => this.state;
  readonly subscribe = this.listeners.add;

  set(changes: Partial<AccountState>) {
    const before = this.state.status;
    const next = { ...this.state, ...changes };
    if (next.status === 'signed-in') {
      next.deleted = false;
      next.deletedContactsLeft = false;
      if (before !== 'signed-in' && next.deletionCheck === 'unknown') next.deletionCheck = null;
    }
    this.state = next;
    if (before !== 'signed-out' && next.status === 'signed-out') this.runSignOutHooks();
    this.listeners.call();
  }

  setSignedOut(changes: Partial<AccountState> = {}) {
    this.set({ ...NOTHING_KNOWN, status: 'signed-out', ...changes });
  }

  private runSignOutHooks() {
    for (const hook of this.signOutHooks) {
      // A feature that fails to follow must not keep the next one from hearing of the sign-out.
      const run = async () => hook();
      run().catch(() => undefined);
    }
  }
}
