import type { AccountStatePublisher } from './AccountStatePublisher';
import type { SessionManager } from './session/SessionManager';
import { CLEAR_WISH_KEY } from './vault/secretKeys';
import type { SecureVault } from './vault/secureVault';

/**
 * That a sign-out from all devices is to be followed by a clear of this phone. Should the app be
 * closed before the answer comes, a later start knows what was wanted. It holds for the session it
 * was made in, and for nobody who signs in later.
 */
export class ClearWish {
  /** Whoever makes one sees to it as long as the app runs. */
  private isMadeNow = false;

  constructor(
    private readonly vault: SecureVault,
    private readonly session: Pick<SessionManager, 'get'>,
    private readonly state: Pick<AccountStatePublisher, 'getSnapshot'>,
  ) {}

  async make() {
    const held = this.session.get();
    if (!held) return;
    this.isMadeNow = true;
    await this.vault.set(CLEAR_WISH_KEY, held.sessionId).catch(() => undefined);
  }

  async drop() {
    await this.vault.remove(CLEAR_WISH_KEY).catch(() => undefined);
  }

  /** Whether an earlier run of the app has left one that still holds. */
  async isLeft(): Promise<boolean> {
    // Until the phone's secrets have been read nobody knows whose phone this is by now.
    if (this.isMadeNow || this.state.getSnapshot().status === 'loading') return false;
    const madeIn = await this.vault.get(CLEAR_WISH_KEY).catch(() => null);
    if (!madeIn) return false;
    const held = this.session.get();
    if (!held || held.sessionId === madeIn) return true;
    await this.drop();
    return false;
  }
}
