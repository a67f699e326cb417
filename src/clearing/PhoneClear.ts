import type { AccountService } from '@/account/AccountService';
import type { VisibleUntil } from '@/account/SignOut';
import { Listeners } from '@/frame/state/Listeners';
import type { Observable } from '@/frame/state/useSnapshot';
import type { RemindersEngine } from '@/reminders/engine/RemindersEngine';

/** What became of a clear: an "unfinished" one is gone through with later, a "failed" one isn't. */
type ClearOutcome = 'done' | 'unfinished' | 'failed';

/**
 * Clears the phone of everything private, and signs the member out. Whoever asks while that is
 * under way waits for the same end.
 */
export class PhoneClear {
  /** Of the last clear: until when others may still see the member, whom nobody could hide. */
  stillVisible: VisibleUntil = null;
  /** Of the last clear: nobody knows whether the member's other devices were signed out with it. */
  areOthersInDoubt = false;
  private running: Promise<ClearOutcome> | null = null;
  private isOnRecord = false;
  private readonly listeners = new Listeners();

  constructor(
    private readonly engine: Pick<RemindersEngine, 'beginClear' | 'clearAll'>,
    private readonly account: Pick<AccountService, 'beforeClear' | 'afterClear'>,
  ) {}

  /** From when the clear is sure to be gone through with, should the app end, until it has ended. */
  readonly isRunning: Observable<boolean> = {
    getSnapshot: () => this.isOnRecord,
    subscribe: this.listeners.add,
  };

  /** Settles with the clear that is under way, if one is. */
  get ended(): Promise<unknown> | undefined {
    return this.running?.catch(() => undefined);
  }

  run(): Promise<ClearOutcome> {
    this.running ??= this.clear().finally(() => {
      this.running = null;
      this.setOnRecord(false);
    });
    return this.running;
  }

  private async clear(): Promise<ClearOutcome> {
    const isMarked = await this.engine.beginClear();
    this.setOnRecord(true);
    const { clearId, stillVisible, areOthersInDoubt } = await this.account.beforeClear();
    this.stillVisible = stillVisible;
    this.areOthersInDoubt = areOthersInDoubt;
    let cleared = false;
    try {
      const { saved, systemOk } = await this.engine.clearAll();
      cleared = saved && systemOk;
      if (cleared) return 'done';
      return isMarked || saved || !systemOk ? 'unfinished' : 'failed';
    } finally {
      await this.account.afterClear(clearId, { failed: !cleared });
    }
  }

  private setOnRecord(isOnRecord: boolean) {
    this.isOnRecord = isOnRecord;
    this.listeners.call();
  }
}
