/** A clear that never reports its end must not keep the account's operations waiting for ever. */
export const CLEAR_HOLD_MS = 120_000;

/** Lets a task of the account's queue wait while the phone's private data is cleared elsewhere. */
export class ClearHold {
  private lastId = 0;
  private held: { id: number; release: () => void } | null = null;

  /** Tells the hold's id and waits for its release; false when that took too long. */
  async wait(onHeld: (id: number) => void): Promise<boolean> {
    const id = ++this.lastId;
    const released = new Promise<boolean>((resolve) => {
      const timer = setTimeout(() => resolve(false), CLEAR_HOLD_MS);
      const release = () => {
        clearTimeout(timer);
        resolve(true);
      };
      this.held = { id, release };
    });
    onHeld(id);
    const inTime = await released;
    this.held = null;
    return inTime;
  }

  holds(id: number): boolean {
    return this.held?.id === id;
  }

  release() {
    this.held?.release();
  }
}
