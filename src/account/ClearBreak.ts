import type { ClearingWatch } from './ClearingWatch';
import type { ClearWish } from './ClearWish';
import type { SignOut, VisibleUntil } from './SignOut';

/** A clear that never reports its end must not keep the account's operations waiting for ever. */
export const CLEAR_HOLD_MS = 120_000;

export interface BegunClear {
  clearId: number;
  /** Until when others may still see the member, should the server not have hidden them. */
  stillVisible: VisibleUntil;
  /** Nobody knows what became of a sign-out from all devices that was to come first. */
  areOthersInDoubt: boolean;
}

/** Keeps the account's operations still while the phone's private data is cleared elsewhere. */
export class ClearBreak {
  private lastId = 0;
  private held: { id: number; release: () => void } | null = null;

  constructor(
    private readonly clearing: ClearingWatch,
    private readonly wish: ClearWish,
    private readonly signOut: SignOut,
  ) {}

  /** A task of the account's queue; it tells when the clear may begin, and lasts as long. */
  async take(onReady: (begun: BegunClear) => void) {
    this.clearing.begin();
    const areOthersInDoubt = await this.wish.isLeft();
    const stillVisible = await this.signOut.atServer();
    const isEnded = await this.hold((clearId) =>
      onReady({ clearId, stillVisible, areOthersInDoubt }),
    );
    if (!isEnded) await this.clearing.end();
  }

  async end(id: number, failed: boolean) {
    const { held } = this;
    if (held?.id !== id) {
      await this.clearing.check();
      return;
    }
    if (failed) await this.signOut.locally();
    await this.clearing.end();
    held.release();
  }

  /** False when nobody has reported the end in time. */
  private async hold(onReady: (id: number) => void): Promise<boolean> {
    const id = ++this.lastId;
    const released = new Promise<boolean>((resolve) => {
      const timer = setTimeout(() => resolve(false), CLEAR_HOLD_MS);
      const release = () => {
        clearTimeout(timer);
        resolve(true);
      };
      this.held = { id, release };
    });
    onReady(id);
    const inTime = await released;
    this.held = null;
    return inTime;
  }
}
