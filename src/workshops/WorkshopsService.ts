/*
 * Sets up PublicSetService for the published workshops and ties the poster cache to it. The base
 * class is given the store key, path and parser, and its notifications drive the posters.
 */
import type { Transport } from '@/api/client';
import type { KvStore } from '@/frame/storage/keyValueStore';
import { PublicSetService } from '@/frame/storage/publicSet/PublicSetService';
import type { PosterCache } from './posters/PosterCache';
import { parseWorkshopSet, type WorkshopSet } from './publicSet/workshop';

interface Options {
  store: KvStore;
  apiUrl: string | null;
  posters: PosterCache;
  fetchImpl?: Transport;
}

/** The published workshops with their posters, also without a network. */
export class WorkshopsService extends PublicSetService<WorkshopSet> {
  readonly posters: PosterCache;

  constructor({ posters, ...options }: Options) {
    super({
      ...options,
      storeKey: 'workshops-public-set',
      storedCheckField: 'checked_at',
      path: '/api/workshops/public-set',
      parse: parseWorkshopSet,
    });
    this.posters = posters;
    // The stored object last handed to the posters, compared by identity: a notification that
    // leaves the same object in place starts nothing.
    let followed: unknown = null;
    this.subscribe(() => {
      const { stored } = this.getSnapshot();
      // Each look at the server is an occasion to fetch what is still missing.
      if (stored === followed) return;
      followed = stored;
      // Null tells the cache that no set is stored. A failure is dropped here, so the next attempt
      // comes with the next stored object.
      posters.follow(stored?.set.workshops ?? null).catch(() => undefined);
    });
  }

  override async clearStorage(): Promise<void> {
    await Promise.all([super.clearStorage(), this.posters.clear()]);
  }
}
