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
import { bumpGeneration, setClearingActive } from '@/frame/storage/privateWrites';
import { EMPTY_COPY } from '@/reminders/records/favoriteMeeting';
import { defsKey, favoritesKey, meetingsCopyKey } from './EngineStore';
import { Pass } from './Pass';

/** What became of a change; only both together are a full success. */
export interface SaveOutcome {
  saved: boolean;
  /** The phone is in step with what was saved. */
  systemOk: boolean;
}

interface ClearOptions {
  store: KvStore;
  clearAccountSecrets: () => Promise<void>;
  accountSecretsEmpty: () => Promise<boolean>;
  /** True when the phone neither shows nor will ring anything of the engine's. */
  clearNotifications: (pass: Pass) => Promise<boolean>;
  started: () => void;
}

/** Each record with the value that it has when it is empty, in the order in which they are cleared. */
const EMPTY_RECORDS = [
  [defsKey(), '[]'],
  [favoritesKey(), '[]'],
  [meetingsCopyKey(), JSON.stringify(EMPTY_COPY)],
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
 * be gone; while the marker stands nothing private is written. Runs on the queue of all private
 * writers, so that none of them writes meanwhile.
 */
export class PrivateDataClear {
  /** How many clears were completed since the app was started. */
  completed = 0;

  constructor(private readonly options: ClearOptions) {}

  /**
   * Marks the clear, so that it is gone through with whatever becomes of the app, and takes away
   * what others could read. The account's secrets stay: with them the server is still to be told.
   */
  async begin(): Promise<void> {
    const { store, clearNotifications } = this.options;
    await bumpGeneration(store);
    await store.set(privateClearingKey(), '1');
    const pass = new Pass();
    await this.emptyRecords(pass);
    await clearNotifications(pass);
  }

  async start(): Promise<SaveOutcome> {
    try {
      await this.begin();
    } catch {
      setClearingActive(this.options.store, false);
      return { saved: false, systemOk: true };
    }
    return this.clear();
  }

  /** Goes on with a clear that was interrupted; false when that fails again. */
  async resume(): Promise<boolean> {
    await bumpGeneration(this.options.store);
    return (await this.clear()).systemOk;
  }

  private async clear(): Promise<SaveOutcome> {
    const { store, clearAccountSecrets, clearNotifications, started } = this.options;
    const pass = new Pass();
    try {
      started();
      await this.emptyRecords(pass);
      await pass.step(clearAccountSecrets);
      const saved = !pass.failed;
      const isQuiet = await clearNotifications(pass);
      return { saved, systemOk: isQuiet && !pass.failed && (await this.confirmEmpty()) };
    } finally {
      setClearingActive(store, false);
    }
  }

  /** What can go goes, whatever else fails. */
  private async emptyRecords(pass: Pass) {
    const { store } = this.options;
    for (const [key, empty] of EMPTY_RECORDS) await pass.step(() => store.set(key, empty));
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
      this.completed += 1;
      return true;
    } catch {
      return false;
    }
  }
}
