/*
 * Keeps the current remote config in memory and tells listeners when it changes. Two sources feed
 * it: `init` reads the copy in the store, `refresh` asks the server and writes a good answer back
 * to that store. They may finish in either order, because a server answer is never replaced by the
 * stored one. Both also record their progress, from which `isSettled` tells whether the values are
 * still provisional.
 */
import { type ApiClient, createApiClient, type Transport } from '@/api/client';
import { clock } from '@/device/clock';
import { Listeners } from '@/frame/state/Listeners';
import { type RefreshOutcome, RefreshThrottle } from '@/frame/state/RefreshThrottle';
import type { KvStore } from '@/frame/storage/keyValueStore';
import { fetchPublicSet } from '@/frame/storage/publicSet/fetchPublicSet';
import {
  DEFAULT_CONFIG,
  deserializeConfig,
  parseRemoteConfig,
  type RemoteConfig,
  serializeConfig,
} from './remoteConfig';

export const CONFIG_STORE_KEY = 'remote-config';
const DEFAULT_TIMEOUT_MS = 8000;

type ConfigRefreshOutcome = Exclude<RefreshOutcome, 'disabled'>;

interface Options {
  store: KvStore;
  apiUrl: string | null;
  fetchImpl?: Transport;
  now?: () => number;
  timeoutMs?: number;
  initial?: RemoteConfig;
}

interface Progress {
  storedCopyRead: boolean;
  firstRefreshEnded: boolean;
}

/** Every feature starts off; the stored answer switches features on, the server's settles them. */
export class ConfigService {
  private config: RemoteConfig;
  private progress: Progress = { storedCopyRead: false, firstRefreshEnded: false };
  /**
   * Set with the first good server answer, so that a slow read of the store can't put an older
   * config over it.
   */
  private hasServerConfig = false;
  /**
   * The refresh under way, shared by callers that arrive meanwhile: they get its outcome and start
   * no second request.
   */
  private running: Promise<ConfigRefreshOutcome> | null = null;
  private readonly changed = new Listeners();
  private readonly store: KvStore;
  private readonly client: ApiClient | null;
  private readonly throttle: RefreshThrottle;
  private readonly timeoutMs: number;

  constructor(options: Options) {
    this.config = options.initial ?? DEFAULT_CONFIG;
    this.store = options.store;
    // Without a client `refresh` answers 'no-server' at once, and `isSettled` waits for the stored
    // copy alone.
    this.client = options.apiUrl ? createApiClient(options.apiUrl, options.fetchImpl) : null;
    this.throttle = new RefreshThrottle(options.now ?? clock.monotonicNow);
    this.timeoutMs = options.timeoutMs ?? DEFAULT_TIMEOUT_MS;
  }

  readonly getSnapshot = (): RemoteConfig => this.config;
  /**
   * Has to stand below `changed`: fields are initialised in the order in which they are written.
   */
  readonly subscribe = this.changed.add;

  /** True once nothing more is to come at this start; never undone. */
  readonly isSettled = (): boolean =>
    this.progress.storedCopyRead && (this.progress.firstRefreshEnded || this.client === null);

  async init(): Promise<void> {
    const stored = await this.store.get(CONFIG_STORE_KEY).catch(() => null);
    const config = stored === null ? null : deserializeConfig(stored);
    // Checked after the read, since a refresh may have ended while it was pending.
    if (config && !this.hasServerConfig) this.setConfig(config);
    // Comes after `setConfig`, so that listeners who learn of the settled state already find the
    // stored config. A failed or unreadable copy counts as read too.
    this.markProgress({ storedCopyRead: true });
  }

  async refresh(): Promise<ConfigRefreshOutcome> {
    if (!this.client) return 'no-server';
    if (this.running) return this.running;
    if (this.throttle.isClosed()) return 'throttled';
    // `finally` runs on failure as well, so a start without a connection still settles.
    this.running = this.fetchConfig(this.client).finally(() => {
      this.running = null;
      this.markProgress({ firstRefreshEnded: true });
    });
    return this.running;
  }

  private async fetchConfig(client: ApiClient): Promise<ConfigRefreshOutcome> {
    const answer = await fetchPublicSet(client, {
      path: '/api/config',
      parse: parseRemoteConfig,
      timeoutMs: this.timeoutMs,
      anySuccess: true,
    });
    this.throttle.closeAfter(answer);
    if (answer.kind !== 'updated') return answer.kind;
    const config = answer.set;
    this.hasServerConfig = true;
    this.setConfig(config);
    // Without a stored copy the next start only waits for the server a little longer.
    await this.store.set(CONFIG_STORE_KEY, serializeConfig(config)).catch(() => undefined);
    return 'updated';
  }

  private setConfig(config: RemoteConfig) {
    this.config = config;
    this.changed.call();
  }

  private markProgress(change: Partial<Progress>) {
    const wasSettled = this.isSettled();
    this.progress = { ...this.progress, ...change };
    // Calls the listeners only when the answer of `isSettled` flips: with a client, `init` alone
    // leaves it false, the end of the first refresh turns it true, and later refreshes change
    // nothing here.
    if (this.isSettled() !== wasSettled) this.changed.call();
  }
}
