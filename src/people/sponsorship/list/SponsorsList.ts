import { Listeners } from '@/frame/state/Listeners';
import type { SponsorItem } from '../records';
import type { SponsorshipService } from '../SponsorshipService';
import type { SponsorFilters } from '../sponsorshipApi';
import type { SponsorshipFailure } from '../sponsorshipFailure';

interface ShownSponsors {
  /** "hidden": the load failed, and nobody is shown whose offer may be gone. */
  status: 'loading' | 'ready' | 'hidden';
  items: readonly SponsorItem[];
  failure: SponsorshipFailure | null;
}

const LOADING: ShownSponsors = { status: 'loading', items: [], failure: null };

/** The list of sponsors, from the moment somebody opens it until they leave. */
export class SponsorsList {
  private readonly listeners = new Listeners();
  private shown = LOADING;
  private hidden = new Set<string>();
  /** Keeps the order of this visit; null between visits. */
  private seed: string | null = null;
  private request = {};

  constructor(
    private readonly service: Pick<SponsorshipService, 'sponsors' | 'newSeed'>,
    private filters: SponsorFilters,
  ) {}

  readonly getSnapshot = () => this.shown;
  readonly subscribe = this.listeners.add;

  enter() {
    this.seed = this.service.newSeed();
    this.hidden = new Set();
    this.reload();
  }

  leave() {
    this.seed = null;
    this.request = {};
    this.set(LOADING);
  }

  filter(filters: SponsorFilters) {
    if (JSON.stringify(filters) === JSON.stringify(this.filters)) return;
    this.filters = filters;
    if (this.seed !== null) this.reload();
  }

  readonly reload = () => {
    this.set(LOADING);
    this.load();
  };

  /** What is shown stays until the answer comes. */
  async load() {
    if (this.seed === null) return;
    const request = {};
    this.request = request;
    const result = await this.service.sponsors(this.seed, this.filters);
    if (request !== this.request) return;
    this.set(
      result.kind === 'ok'
        ? { status: 'ready', items: this.withoutHidden(result.data), failure: null }
        : { status: 'hidden', items: [], failure: result.reason },
    );
  }

  /** For the rest of this visit. */
  hide(personId: string) {
    this.hidden.add(personId);
    this.set({ ...this.shown, items: this.withoutHidden(this.shown.items) });
  }

  private withoutHidden(sponsors: readonly SponsorItem[]) {
    return sponsors.filter(({ personId }) => !this.hidden.has(personId));
  }

  private set(shown: ShownSponsors) {
    this.shown = shown;
    this.listeners.call();
  }
}
