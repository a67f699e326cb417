import { type ApiClient, createApiClient, type Transport } from '@/api/client';
import { clock } from '@/device/clock';
import { Listeners } from '@/frame/state/Listeners';
import { createQueue } from '@/frame/state/queue';
import { RefreshThrottle } from '@/frame/state/RefreshThrottle';
import type { KvStore } from '@/frame/storage/keyValueStore';
import { type FetchAnswer, fetchPublicSet } from '@/frame/storage/publicSet/fetchPublicSet';
import { indexSet, type LoadedReadingSet, parseReadingSet } from './readingSet';
import { parseSources, type ReadingSource, sameEtag, selectedSlugs } from './readingSources';
import { createReadingsStore, type ReadingsStore } from './readingsStore';

const TIMEOUT_MS = 15_000;

interface ReadingsState {
  /** "loading" until the stored copies have been read. */
  phase: 'idle' | 'loading' | 'ready';
  refreshing: boolean;
  /** The series that the server offers; null while no list is known. */
  sources: ReadingSource[] | null;
  /** What the member chose; null while that is nothing yet. */
  selection: string[] | null;
  /** By slug, the series whose days are on this phone. */
  sets: ReadonlyMap<string, LoadedReadingSet>;
}

const IDLE_STATE: ReadingsState = {
  phase: 'idle',
  refreshing: false,
  sources: null,
  selection: null,
  sets: new Map(),
};

type SetOutcome = 'updated' | 'unavailable' | 'rate-limited' | 'rejected' | 'failed';

type ReadingsOutcome = SetOutcome | 'disabled' | 'no-server' | 'throttled' | 'idle';

interface Options {
  store: KvStore;
  apiUrl: string | null;
  fetchImpl?: Transport;
  now?: () => number;
  wallNow?: () => number;
}

/** The daily readings: the series there are, those that the member reads, and their days. */
export class ReadingsService {
  private state = IDLE_STATE;
  private enabled = false;
  /** Moves at every switch and clear; whatever began in an earlier one changes nothing any more. */
  private generation = 0;
  /** By slug, how often the member switched it off: no fetch that began before may bring it back. */
  private readonly timesDropped = new Map<string, number>();
  private isSelectionUnread = false;
  private starting: Promise<void> | null = null;
  private running: Promise<ReadingsOutcome> | null = null;
  private readonly changed = new Listeners();
  private readonly storeQueue = createQueue();
  private readonly store: ReadingsStore;
  private readonly client: ApiClient | null;
  private readonly throttle: RefreshThrottle;
  private readonly wallNow: () => number;

  constructor({ store, apiUrl, fetchImpl, now, wallNow }: Options) {
    this.store = createReadingsStore(store);
    this.client = apiUrl ? createApiClient(apiUrl, fetchImpl) : null;
    this.throttle = new RefreshThrottle(now ?? clock.monotonicNow);
    this.wallNow = wallNow ?? clock.now;
  }

  readonly getSnapshot = (): ReadingsState => this.state;
  readonly subscribe = this.changed.add;

  setEnabled(enabled: boolean) {
    if (enabled === this.enabled) return;
    this.enabled = enabled;
    this.startGeneration();
  }

  async init(): Promise<void> {
    if (this.state.phase !== 'loading') return;
    this.starting ??= this.readStored(this.generation);
    await this.starting;
  }

  async refresh({ force = false } = {}): Promise<ReadingsOutcome> {
    if (!this.enabled) return 'disabled';
    if (!this.client) return 'no-server';
    if (this.running) return this.running;
    if (!force && this.throttle.isClosed()) return 'throttled';

    const { generation } = this;
    this.change({ refreshing: true });
    const running = this.refreshAll(this.client, generation).finally(() => {
      if (this.running === running) this.running = null;
      if (generation === this.generation) this.change({ refreshing: false });
    });
    this.running = running;
    return running;
  }

  /**
   * Ends when the days of a series switched on are here, or could not be fetched. Fails when the
   * choice can't be stored: all is as before then.
   */
  async setSeriesEnabled(slug: string, on: boolean): Promise<void> {
    const { generation } = this;
    await this.selectionRead();
    if (!this.enabled || generation !== this.generation) return;

    const selected = selectedSlugs(this.state);
    const selection = on
      ? [...new Set([...selected, slug])]
      : selected.filter((other) => other !== slug);
    const before = { selection: this.state.selection, isUnread: this.isSelectionUnread };
    this.isSelectionUnread = false;
    this.change({ selection });
    try {
      // Kept even if the feature goes off right now: nobody else knows the choice.
      await this.storeQueue.run(() => this.store.writeSelection(selection));
    } catch (failure) {
      if (generation === this.generation) {
        this.isSelectionUnread = before.isUnread;
        this.change({ selection: before.selection });
      }
      throw failure;
    }
    if (generation !== this.generation) return;
    if (on) {
      await this.running;
      await this.refresh({ force: true });
    } else {
      this.timesDropped.set(slug, (this.timesDropped.get(slug) ?? 0) + 1);
      this.dropSet(slug);
    }
  }

  async clearStorage(): Promise<void> {
    this.startGeneration();
    await this.storeQueue.run(() => this.store.clear()).catch(() => undefined);
  }

  /** Settles when every store task queued so far has ended. */
  whenIdle(): Promise<void> {
    return this.storeQueue.run(async () => undefined);
  }

  private startGeneration() {
    this.generation++;
    this.starting = null;
    this.running = null;
    this.isSelectionUnread = false;
    this.throttle.open();
    this.change({ ...IDLE_STATE, phase: this.enabled ? 'loading' : 'idle' });
  }

  private async readStored(generation: number) {
    const { selection, sources, sets } = await this.storeQueue.run(() => this.store.readAll());
    if (generation !== this.generation) return;
    this.isSelectionUnread = selection === undefined;
    this.change({ phase: 'ready', selection: selection ?? null, sources, sets });
  }

  /** Nothing may build on a choice that is there but hasn't been read: it would be lost. */
  private async selectionRead() {
    const { generation } = this;
    await this.starting;
    if (!this.isSelectionUnread) return;
    const selection = await this.storeQueue.run(() => this.store.readSelection());
    if (generation !== this.generation || selection === undefined) return;
    this.isSelectionUnread = false;
    this.change({ selection });
  }

  private async refreshAll(client: ApiClient, generation: number): Promise<ReadingsOutcome> {
    await this.selectionRead();
    const answer = await fetchPublicSet(client, {
      path: '/api/readings/sources',
      parse: parseSources,
      timeoutMs: TIMEOUT_MS,
    });
    if (generation !== this.generation) return 'disabled';
    this.throttle.closeAfter(answer);
    if (answer.kind !== 'updated') return outcomeOf(answer);
    this.applySources(answer.set);

    const outcomes: SetOutcome[] = [];
    for (const source of answer.set.filter(({ slug }) => this.isSelected(slug))) {
      const outcome = await this.refreshSet(client, source, generation);
      if (outcome === 'disabled') return 'disabled';
      if (outcome !== 'skipped') outcomes.push(outcome);
    }
    const worst = outcomes.find((outcome) => outcome !== 'updated') ?? 'updated';
    // A series that is gone will not be back sooner for asking again.
    const isFine = worst === 'updated' || worst === 'unavailable';
    this.throttle.closeAfter({ kind: isFine ? 'updated' : 'failed' });
    return outcomes.length > 0 ? worst : 'idle';
  }

  private applySources(sources: ReadingSource[]) {
    this.change({ sources });
    this.write(() => this.store.writeSources(sources));
    for (const slug of this.state.sets.keys()) {
      if (!this.isSelected(slug)) this.dropSet(slug);
    }
  }

  private async refreshSet(
    client: ApiClient,
    { slug, set_etag }: ReadingSource,
    generation: number,
  ): Promise<SetOutcome | 'disabled' | 'skipped'> {
    if (!this.isSelected(slug)) return 'skipped';
    const held = this.state.sets.get(slug);
    if (held && held.etag !== null && sameEtag(held.etag, set_etag)) {
      this.showSet(slug, { ...held, checkedAt: this.wallNow() });
      return 'updated';
    }
    const timesDropped = this.timesDropped.get(slug);
    const isWanted = () => timesDropped === this.timesDropped.get(slug) && this.isSelected(slug);
    const answer = await fetchPublicSet(client, {
      path: '/api/readings/sources/{slug}/set',
      parameters: { slug },
      parse: (body) => parseReadingSet(body, slug),
      etag: held?.etag,
      timeoutMs: TIMEOUT_MS,
    });
    if (generation !== this.generation) return 'disabled';
    if (!isWanted()) return 'skipped';

    const keep = (loaded: LoadedReadingSet) => {
      this.showSet(slug, loaded);
      this.write(async () => {
        if (isWanted()) await this.store.writeSet(slug, loaded);
      });
      return 'updated' as const;
    };
    if (answer.kind === 'updated') {
      const { set, etag } = answer;
      return keep({ set, etag, checkedAt: this.wallNow(), byDay: indexSet(set) });
    }
    if (answer.kind === 'not-modified' && held) {
      return keep({ ...held, checkedAt: this.wallNow() });
    }
    const outcome = outcomeOf(answer);
    if (outcome === 'unavailable') this.dropSet(slug);
    return outcome;
  }

  private isSelected(slug: string): boolean {
    return selectedSlugs(this.state).includes(slug);
  }

  private showSet(slug: string, loaded: LoadedReadingSet) {
    this.change({ sets: new Map(this.state.sets).set(slug, loaded) });
  }

  private dropSet(slug: string) {
    const sets = new Map(this.state.sets);
    sets.delete(slug);
    this.change({ sets });
    this.write(() => this.store.dropSet(slug));
  }

  /** What a store fails to write is fetched again at the next start. */
  private write(task: () => Promise<void>) {
    const { generation } = this;
    const ifCurrent = async () => {
      if (generation === this.generation) await task();
    };
    this.storeQueue.run(ifCurrent).catch(() => undefined);
  }

  private change(change: Partial<ReadingsState>) {
    this.state = { ...this.state, ...change };
    this.changed.call();
  }
}

/** What a request came to that brought nothing new; a series that is gone is no failure. */
function outcomeOf(answer: FetchAnswer<unknown>): SetOutcome {
  if (answer.kind === 'failed' && answer.status === 404) return 'unavailable';
  return answer.kind === 'not-modified' ? 'failed' : answer.kind;
}
