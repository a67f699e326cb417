/*
 * Holds the available people for one visit to the screen. `enter` draws a new seed and loads,
 * `refresh`, `resume`, `retry` and `pull` load again, and `leave` empties the list; without a seed
 * `load` does nothing. Only the answer to the newest request counts, and it is merged into the
 * rows already held. Changes replace the whole snapshot and then call the listeners.
 */
import { Listeners } from '@/frame/state/Listeners';
import type { AvailablePerson, Kind } from '../records';
import type { PresenceService } from '../service/PresenceService';
import type { PresenceFailure } from '../service/presenceFailure';
import { mergeList } from './mergeList';

export const REFRESH_MS = 20_000;

interface ShownList {
  kind: Kind;
  /** "stale" and "hidden" people may have left: nobody is shown as available who isn't. */
  status: 'loading' | 'ready' | 'stale' | 'hidden';
  items: readonly AvailablePerson[];
  failure: PresenceFailure | null;
}

const loading = (kind: Kind): ShownList => ({ kind, status: 'loading', items: [], failure: null });

/** One list of available people, from the moment somebody opens it until they leave. */
export class PeopleList {
  private readonly listeners = new Listeners();
  private shown: ShownList;
  private hidden = new Set<string>();
  /** Keeps the order of this visit; null between visits. */
  private seed: string | null = null;
  /**
   * Marks the newest request by identity: `load` and `dropAnswer` put a new object here, and an
   * answer that finds another object than its own is ignored.
   */
  private request = {};
  private isLoading = false;
  /**
   * Monotonic time of the last good answer; null makes `resume` treat the list as infinitely old.
   */
  private loadedAt: number | null = null;

  constructor(
    private readonly service: Pick<PresenceService, 'people' | 'newSeed' | 'refreshOwn'>,
    private readonly monotonicNow: () => number,
    kind: Kind,
  ) {
    this.shown = loading(kind);
  }

  readonly getSnapshot = () => this.shown;
  readonly subscribe = this.listeners.add;

  readonly enter = () => {
    this.seed = this.service.newSeed();
    this.hidden = new Set();
    this.reload();
  };

  readonly leave = () => {
    this.dropAnswer();
    this.seed = null;
    this.loadedAt = null;
    this.set(loading(this.shown.kind));
  };

  /** A slow list is left to arrive: asking again each time would throw every answer away. */
  readonly refresh = () => {
    if (!this.isLoading) this.load();
    this.service.refreshOwn();
  };

  readonly resume = () => {
    const age = this.loadedAt === null ? Infinity : this.monotonicNow() - this.loadedAt;
    // At exactly `REFRESH_MS` the rows still pass as current; beyond it they turn stale until an
    // answer comes.
    if (age > REFRESH_MS) this.retry();
    else this.refresh();
  };

  readonly retry = () => {
    if (this.shown.status !== 'loading') this.set({ ...this.shown, status: 'stale' });
    this.load();
    this.service.refreshOwn();
  };

  readonly pull = async () => {
    await Promise.all([this.load(), this.service.refreshOwn()]);
  };

  /** Whatever is on its way comes too late. */
  readonly dropAnswer = () => {
    this.request = {};
    // Without this, `refresh` would go on waiting for the answer that has just been given up.
    this.isLoading = false;
  };

  show(kind: Kind) {
    if (kind === this.shown.kind) return;
    // Comes before `load`, which takes the kind from `shown`; the emptied items also keep the two
    // lists from being merged.
    this.set(loading(kind));
    this.load();
  }

  /** For the rest of this visit. */
  readonly hide = (personId: string) => {
    this.hidden.add(personId);
    this.set({ ...this.shown, items: this.withoutHidden(this.shown.items) });
  };

  private reload() {
    this.set(loading(this.shown.kind));
    this.load();
    this.service.refreshOwn();
  }

  private async load() {
    if (this.seed === null) return;
    const request = {};
    this.request = request;
    this.isLoading = true;
    const { kind } = this.shown;
    const result = await this.service.people(kind, this.seed);
    if (request !== this.request) return;
    this.isLoading = false;
    // Read after the wait, because `hide` may have taken somebody out meanwhile.
    const { items } = this.shown;
    if (result.kind === 'failed') {
      this.loadedAt = null;
      // The items are kept although hidden, so that the next good answer can put people back in
      // their old places.
      this.set({ kind, status: 'hidden', items, failure: result.reason });
      return;
    }
    this.loadedAt = this.monotonicNow();
    const merged = mergeList(items, this.withoutHidden(result.data));
    this.set({ kind, status: 'ready', items: merged, failure: null });
  }

  private withoutHidden(people: readonly AvailablePerson[]) {
    return people.filter(({ personId }) => !this.hidden.has(personId));
  }

  private set(shown: ShownList) {
    this.shown = shown;
    this.listeners.call();
  }
}
