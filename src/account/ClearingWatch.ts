import type { AccountStatePublisher } from './AccountStatePublisher';

/** Knows whether the phone's private data is being cleared, by this process or left undone. */
export class ClearingWatch {
  /** This process clears, from before the clear has left a mark in the database. */
  private active = false;

  constructor(
    private readonly state: AccountStatePublisher,
    private readonly isMarked: () => Promise<boolean>,
  ) {}

  begin() {
    this.active = true;
    this.publish(true);
  }

  async end() {
    this.active = false;
    await this.check();
  }

  async check(): Promise<boolean> {
    const marked = await this.isMarked().catch(() => false);
    return this.publish(this.active || marked);
  }

  private publish(clearing: boolean): boolean {
    if (clearing !== this.state.getSnapshot().clearing) this.state.set({ clearing });
    return clearing;
  }
}
