import { Listeners } from '@/frame/state/Listeners';
import { createQueue } from '@/frame/state/queue';
import type { KvStore } from '@/frame/storage/keyValueStore';
import {
  DEFAULT_READER_SETTINGS,
  parseReaderSettings,
  type ReaderSettings,
} from './readerSettings';

export const READER_SETTINGS_KEY = 'content:reader-settings';

interface ReaderSettingsState {
  loaded: boolean;
  settings: ReaderSettings;
}

/** Shows each change at once and stores it behind; what can't be stored lasts until the app ends. */
export class ReaderSettingsService {
  private state: ReaderSettingsState = { loaded: false, settings: DEFAULT_READER_SETTINGS };
  /** Chosen before the stored settings came: these must not undo it. */
  private changedEarly: Partial<ReaderSettings> = {};
  private loading: Promise<void> | undefined;
  private readonly writes = createQueue();
  private readonly changed = new Listeners();

  constructor(private readonly store: KvStore) {}

  readonly getSnapshot = (): ReaderSettingsState => this.state;
  readonly subscribe = this.changed.add;

  init(): Promise<void> {
    this.loading ??= this.load();
    return this.loading;
  }

  setSize(size: ReaderSettings['size']) {
    this.update({ size });
  }

  setMode(mode: ReaderSettings['mode']) {
    this.update({ mode });
  }

  setRate(rate: ReaderSettings['rate']) {
    this.update({ rate });
  }

  /** Settles when every change made so far has been stored, or could not be. */
  whenIdle(): Promise<void> {
    return this.writes.run(async () => undefined);
  }

  private async load() {
    const stored = await this.store.get(READER_SETTINGS_KEY).catch(() => null);
    this.show({ loaded: true, settings: { ...parseReaderSettings(stored), ...this.changedEarly } });
  }

  private update(change: Partial<ReaderSettings>) {
    if (!this.state.loaded) this.changedEarly = { ...this.changedEarly, ...change };
    this.show({ ...this.state, settings: { ...this.state.settings, ...change } });
    this.writes.run(() => this.write()).catch(() => undefined);
  }

  private async write() {
    await this.init();
    const { size, mode, rate } = this.state.settings;
    await this.store.set(READER_SETTINGS_KEY, JSON.stringify({ size, mode, rate }));
  }

  private show(state: ReaderSettingsState) {
    this.state = state;
    this.changed.call();
  }
}
