import { type ApiClient, createApiClient, type Transport } from '@/api/client';
import { clock } from '@/device/clock';
import { Listeners } from '@/frame/state/Listeners';
import { type RefreshOutcome, RefreshThrottle } from '@/frame/state/RefreshThrottle';
import type { KvStore } from '@/frame/storage/keyValueStore';
import { fetchPublicSet } from '@/frame/storage/publicSet/fetchPublicSet';
import type { MeetingsIndex, StoredMeetingsSet } from '../records';
import { buildIndex } from './buildIndex';
import { parsePublicSet } from './parsePublicSet';
import { deserializeStored, serializeStored } from './storedSet';

const MEETINGS_STORE_KEY = 'meetings-public-set';
const DEFAULT_TIMEOUT_MS = 15_000;

interface MeetingsState {
  /** "loading" until the cached copy has been read or the server has answered. */
  phase: 'idle' | 'loading' | 'ready';
  refreshing: boolean;
  /** The server has been asked since the feature was switched on, whatever came of it. */
  hasAsked: boolean;
  stored: StoredMeetingsSet | null;
  /** Of the stored set: the same object for as long as the set is the same. */
  index: MeetingsIndex | null;
  /** The server has confirmed the set since the feature was switched on. */
  fetched: boolean;
}

const IDLE_STATE: MeetingsState = {
  phase: 'idle',
  refreshing: false,
  hasAsked: false,
  stored: null,
  index: null,
  fetched: false,
};

interface MeetingsServiceOptions {
  store: KvStore;
  apiUrl: string | null;
  fetchImpl?: Transport;
  now?: () => number;
  wallNow?: () => number;
  timeoutMs?: number;
}

/**
 * Keeps the directory for use without a network. Unlike other public sets it never gives up its
 * cached copy, even when the feature is switched off: a list of meetings helps also when it is old.
 */
export class MeetingsService {
  private state = IDLE_STATE;
  private enabled = false;
  private hasServerSet = false;
  private running: Promise<RefreshOutcome> | null = null;
  private readonly changed = new Listeners();
  private readonly client: ApiClient | null;
  private readonly throttle: RefreshThrottle;
  private readonly wallNow: () => number;

  constructor(private readonly options: MeetingsServiceOptions) {
    this.client = options.apiUrl ? createApiClient(options.apiUrl, options.fetchImpl) : null;
    this.throttle = new RefreshThrottle(options.now ?? clock.monotonicNow);
    this.wallNow = options.wallNow ?? clock.now;
  }

  readonly getSnapshot = (): MeetingsState => this.state;
  readonly subscribe = this.changed.add;

  setEnabled(enabled: boolean) {
    if (enabled === this.enabled) return;
    this.enabled = enabled;
    this.hasServerSet = false;
    this.change({ ...IDLE_STATE, phase: enabled ? 'loading' : 'idle' });
  }

  async init(): Promise<void> {
    if (!this.enabled) return;
    const text = await this.options.store.get(MEETINGS_STORE_KEY).catch(() => null);
    // A faster answer of the server is not replaced by the older copy.
    if (!this.enabled) return;
    const stored = text && !this.hasServerSet ? deserializeStored(text) : null;
    this.change({ phase: 'ready', ...(stored && this.withIndex(stored)) });
  }

  /** A forced refresh ignores the throttle, but joins a request that is already running. */
  async refresh({ force = false } = {}): Promise<RefreshOutcome> {
    if (!this.enabled) return 'disabled';
    if (!this.client) return 'no-server';
    if (this.running) return this.running;
    if (!force && this.throttle.isClosed()) return 'throttled';

    this.change({ refreshing: true });
    this.running = this.fetchSet(this.client).finally(() => {
      this.running = null;
      if (this.enabled) this.change({ refreshing: false, hasAsked: true });
    });
    return this.running;
  }

  private async fetchSet(client: ApiClient): Promise<RefreshOutcome> {
    const answer = await fetchPublicSet(client, {
      path: '/api/meetings/public-set',
      parse: parsePublicSet,
      etag: this.state.stored?.etag,
      timeoutMs: this.options.timeoutMs ?? DEFAULT_TIMEOUT_MS,
    });
    if (!this.enabled) return 'disabled';
    this.throttle.closeAfter(answer);
    if (answer.kind === 'not-modified') return this.confirm();
    if (answer.kind !== 'updated') return answer.kind;
    this.hasServerSet = true;
    const stored = { set: answer.set, etag: answer.etag, checkedAt: this.wallNow() };
    this.change({ phase: 'ready', fetched: true, ...this.withIndex(stored) });
    await this.persist(stored);
    return 'updated';
  }

  /** The server says that the copy in hand is still the newest. */
  private async confirm(): Promise<RefreshOutcome> {
    if (!this.state.stored) return 'failed';
    const stored = { ...this.state.stored, checkedAt: this.wallNow() };
    this.change({ stored, fetched: true });
    await this.persist(stored);
    return 'not-modified';
  }

  private withIndex(stored: StoredMeetingsSet) {
    return { stored, index: buildIndex(stored.set) };
  }

  /** A copy that could not be written leaves the last one in place. */
  private persist(stored: StoredMeetingsSet): Promise<void> {
    return this.options.store
      .set(MEETINGS_STORE_KEY, serializeStored(stored))
      .catch(() => undefined);
  }

  private change(change: Partial<MeetingsState>) {
    this.state = { ...this.state, ...change };
    this.changed.call();
  }
}
