import { type ApiClient, createApiClient, type Transport } from '@/api/client';
import { clock } from '@/device/clock';
import { Listeners } from '@/frame/state/Listeners';
import { createQueue } from '@/frame/state/queue';
import { type RefreshOutcome, RefreshThrottle } from '@/frame/state/RefreshThrottle';
import { fetchPublicSet } from '@/frame/storage/publicSet/fetchPublicSet';
import type { KvStore } from '../keyValueStore';

const DEFAULT_TIMEOUT_MS = 15_000;

interface StoredPublicSet<PublicSet> {
  set: PublicSet;
  etag: string | null;
  /** When the server last confirmed the set, in epoch milliseconds. */
  checkedAt: number;
}

interface PublicSetState<PublicSet> {
  /** "loading" until the cached copy has been read or the server has answered. */
  phase: 'idle' | 'loading' | 'ready';
  refreshing: boolean;
  /** The server has been asked since the feature was switched on, whatever came of it. */
  hasAsked: boolean;
  stored: StoredPublicSet<PublicSet> | null;
  /** The server has confirmed the set since the feature was switched on. */
  fetched: boolean;
}

export const IDLE_STATE: PublicSetState<never> = {
  phase: 'idle',
  refreshing: false,
  hasAsked: false,
  stored: null,
  fetched: false,
};

interface PublicSetOptions<PublicSet> {
  storeKey: string;
  /** Where the server publishes the set. */
  path: string;
  /** Reads the server's body and, from the cache, its own output. */
  parse: (body: unknown) => PublicSet | null;
  apiUrl: string | null;
  store: KvStore;
  /** Called with the set whenever the server has sent or confirmed it. */
  onConfirmed?: (set: PublicSet) => void;
  /** What the cached copy calls its `checkedAt`; phones have copies with another name. */
  storedCheckField?: string;
  fetchImpl?: Transport;
  now?: () => number;
  wallNow?: () => number;
  timeoutMs?: number;
}

/** A set that the server publishes as a whole: kept for offline use and checked by its ETag. */
export class PublicSetService<PublicSet> {
  private state: PublicSetState<PublicSet> = IDLE_STATE;
  private enabled = false;
  /** Moves at every switch and clear; whatever began in an earlier one changes nothing any more. */
  private generation = 0;
  private hasServerSet = false;
  /** The set in hand still has to be written. */
  private isDirty = false;
  private running: Promise<RefreshOutcome> | null = null;
  private readonly changed = new Listeners();
  private readonly storeQueue = createQueue();
  private readonly client: ApiClient | null;
  private readonly throttle: RefreshThrottle;
  private readonly wallNow: () => number;

  constructor(private readonly options: PublicSetOptions<PublicSet>) {
    this.client = options.apiUrl ? createApiClient(options.apiUrl, options.fetchImpl) : null;
    this.throttle = new RefreshThrottle(options.now ?? clock.monotonicNow);
    this.wallNow = options.wallNow ?? clock.now;
  }

  readonly getSnapshot = (): PublicSetState<PublicSet> => this.state;
  readonly subscribe = this.changed.add;

  setEnabled(enabled: boolean) {
    if (enabled === this.enabled) return;
    this.enabled = enabled;
    this.startGeneration();
  }

  async init(): Promise<void> {
    if (!this.enabled) return;
    const { generation } = this;
    const stored = await this.storeQueue.run(() => this.readStored());
    if (generation !== this.generation) return;
    this.change(stored && !this.hasServerSet ? { phase: 'ready', stored } : { phase: 'ready' });
  }

  async refresh({ force = false } = {}): Promise<RefreshOutcome> {
    if (!this.enabled) return 'disabled';
    if (!this.client) return 'no-server';
    if (this.isDirty && this.state.stored) {
      this.persist(this.state.stored, this.generation).catch(() => undefined);
    }
    if (this.running) return this.running;
    if (!force && this.throttle.isClosed()) return 'throttled';

    const { generation } = this;
    this.change({ refreshing: true });
    const running = this.fetchSet(this.client, generation).finally(() => {
      if (this.running === running) this.running = null;
      if (generation === this.generation) this.change({ refreshing: false, hasAsked: true });
    });
    this.running = running;
    return running;
  }

  async clearStorage(): Promise<void> {
    this.startGeneration();
    const { store, storeKey } = this.options;
    await this.storeQueue
      .run(async () => {
        const stored = await store.get(storeKey).catch(() => 'unreadable');
        if (stored) await store.set(storeKey, '');
      })
      .catch(() => undefined);
  }

  /** Settles when every store task queued so far has ended. */
  whenIdle(): Promise<void> {
    return this.storeQueue.run(async () => undefined);
  }

  private startGeneration() {
    this.generation++;
    this.hasServerSet = false;
    this.isDirty = false;
    this.running = null;
    this.throttle.open();
    this.change({ ...IDLE_STATE, phase: this.enabled ? 'loading' : 'idle' });
  }

  private async fetchSet(client: ApiClient, generation: number): Promise<RefreshOutcome> {
    const { path, parse, timeoutMs = DEFAULT_TIMEOUT_MS } = this.options;
    const etag = this.state.stored?.etag;
    const answer = await fetchPublicSet(client, { path, parse, etag, timeoutMs });
    if (generation !== this.generation) return 'disabled';
    this.throttle.closeAfter(answer);
    if (answer.kind === 'not-modified') return this.confirm(generation);
    if (answer.kind !== 'updated') return answer.kind;
    this.hasServerSet = true;
    this.isDirty = true;
    const received = { set: answer.set, etag: answer.etag, checkedAt: this.wallNow() };
    this.change({ phase: 'ready', stored: received, fetched: true });
    this.options.onConfirmed?.(received.set);
    await this.persist(received, generation);
    return 'updated';
  }

  /** The server says that the copy in hand is still the newest. */
  private async confirm(generation: number): Promise<RefreshOutcome> {
    const { stored } = this.state;
    if (!stored) return 'failed';
    const confirmed = { ...stored, checkedAt: this.wallNow() };
    this.change({ stored: confirmed, fetched: true });
    this.options.onConfirmed?.(confirmed.set);
    if (this.isDirty) await this.persist(confirmed, generation);
    return 'not-modified';
  }

  private persist(stored: StoredPublicSet<PublicSet>, generation: number): Promise<void> {
    const { store, storeKey, storedCheckField = 'checkedAt' } = this.options;
    return this.storeQueue.run(async () => {
      if (generation !== this.generation) return;
      try {
        const { set, etag, checkedAt } = stored;
        await store.set(storeKey, JSON.stringify({ set, etag, [storedCheckField]: checkedAt }));
        if (generation === this.generation) this.isDirty = false;
      } catch {
        if (generation === this.generation) this.isDirty = true;
        // Better nothing on disk than an older set behind the one in hand.
        await store.set(storeKey, '').catch(() => undefined);
      }
    });
  }

  private async readStored(): Promise<StoredPublicSet<PublicSet> | null> {
    try {
      const { store, storeKey, storedCheckField = 'checkedAt' } = this.options;
      const text = await store.get(storeKey);
      if (!text) return null;
      const { set: body, etag, [storedCheckField]: checkedAt } = JSON.parse(text);
      const set = this.options.parse(body);
      const isSound =
        set !== null &&
        (etag === null || typeof etag === 'string') &&
        typeof checkedAt === 'number';
      return isSound ? { set, etag, checkedAt } : null;
    } catch {
      return null;
    }
  }

  private change(change: Partial<PublicSetState<PublicSet>>) {
    this.state = { ...this.state, ...change };
    this.changed.call();
  }
}
