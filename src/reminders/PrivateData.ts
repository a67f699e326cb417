import { Listeners } from '@/frame/state/Listeners';
import type { KvStore } from '@/frame/storage/keyValueStore';
import {
  bookmarksKey,
  callsStateKey,
  contactsBookKey,
  dayCounterKey,
  defaultLeadKey,
  gratitudeEntriesKey,
  onboardingKey,
  presenceTapsKey,
  privateClearingKey,
  protectedContentKey,
} from '@/frame/storage/privateKeys';
import { bumpGeneration, privateQueueFor, setClearingActive } from '@/frame/storage/privateWrites';

/** What became of a change; only both together are a full success. */
export interface SaveOutcome {
  saved: boolean;
  /** The phone is in step with what was saved. */
  systemOk: boolean;
}

/** The account, which signs out and keeps still while the data goes. */
interface ClearingAccount {
  beforeClear(): Promise<number>;
  afterClear(clearId: number, outcome: { failed: boolean }): Promise<void>;
}

interface PrivateDataOptions {
  store: KvStore;
  clearAccountSecrets: () => Promise<void>;
  accountSecretsEmpty: () => Promise<boolean>;
}

/** Each record with the value that it has when it is empty, in the order in which they are cleared. */
const EMPTY_RECORDS = [
  [gratitudeEntriesKey(), '[]'],
  [dayCounterKey(), 'null'],
  [defaultLeadKey(), ''],
  [onboardingKey(), 'new'],
  [bookmarksKey(), '[]'],
  [protectedContentKey(), ''],
  [contactsBookKey(), '{}'],
  [presenceTapsKey(), '[]'],
  [callsStateKey(), 'null'],
] as const;

/**
 * Clears everything private from the phone. A clear leaves a marker until all of it is verified to
 * be gone; while the marker stands nothing private is written, and `resume` goes on with the clear.
 */
export class PrivateData {
  private readonly listeners = new Listeners();

  constructor(private readonly options: PrivateDataOptions) {}

  /** Called when a clear starts and when it ends, done or not. */
  readonly subscribe = this.listeners.add;

  /** The clear that a member asks for. True when nothing is left. */
  async clearWithAccount(account: ClearingAccount): Promise<boolean> {
    const clearId = await account.beforeClear();
    let cleared = false;
    try {
      const { saved, systemOk } = await this.clearAll();
      cleared = saved && systemOk;
      return cleared;
    } finally {
      await account.afterClear(clearId, { failed: !cleared });
    }
  }

  clearAll(): Promise<SaveOutcome> {
    return this.run(async () => {
      const { store } = this.options;
      try {
        await bumpGeneration(store);
        await store.set(privateClearingKey(), '1');
      } catch {
        setClearingActive(store, false);
        return { saved: false, systemOk: true };
      }
      return this.clear();
    });
  }

  /** Finishes a clear that was interrupted; false when that fails again. */
  resume(): Promise<boolean> {
    return this.run(async () => {
      const { store } = this.options;
      if ((await store.get(privateClearingKey())) !== '1') return true;
      await bumpGeneration(store);
      return (await this.clear()).systemOk;
    });
  }

  /** On the queue of all private writers, so that none of them writes meanwhile. */
  private run<Result>(task: () => Promise<Result>): Promise<Result> {
    return privateQueueFor(this.options.store)
      .run(task)
      .finally(() => this.listeners.call());
  }

  private async clear(): Promise<SaveOutcome> {
    const { store, clearAccountSecrets } = this.options;
    try {
      this.listeners.call();
      const steps = EMPTY_RECORDS.map(
        ([key, empty]) =>
          () =>
            store.set(key, empty),
      );
      let saved = true;
      for (const step of [...steps, clearAccountSecrets]) {
        // What can go goes, whatever else fails.
        await step().catch(() => {
          saved = false;
        });
      }
      return { saved, systemOk: saved && (await this.confirmEmpty()) };
    } finally {
      setClearingActive(store, false);
    }
  }

  private async confirmEmpty(): Promise<boolean> {
    const { store, accountSecretsEmpty } = this.options;
    try {
      for (const [key, empty] of EMPTY_RECORDS) {
        const stored = await store.get(key);
        if (stored !== null && stored !== empty) return false;
      }
      if (!(await accountSecretsEmpty())) return false;
      await store.set(privateClearingKey(), '0');
      return true;
    } catch {
      return false;
    }
  }
}
