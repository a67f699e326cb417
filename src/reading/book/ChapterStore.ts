import type { KvStore } from '@/frame/storage/keyValueStore';
import { protectedContentKey } from '@/frame/storage/privateKeys';
import { type ProtectedCopy, parseStoredProtected } from './chapters';

type Copies = Record<string, ProtectedCopy>;

/** The chapters on the phone: one account's at a time. Only for jobs on the private queue. */
export class ChapterStore {
  constructor(private readonly store: KvStore) {}

  /** Deletes what belongs to another account, or can't be read by anybody. */
  async read(accountId: string): Promise<Copies> {
    const stored = parseStoredProtected(await this.store.get(protectedContentKey()));
    if (stored?.accountId === accountId) return stored.categories;
    await this.empty();
    return {};
  }

  async write(accountId: string, categories: Copies) {
    if (Object.keys(categories).length === 0) return this.empty();
    await this.store.set(protectedContentKey(), JSON.stringify({ accountId, categories }));
  }

  async empty() {
    if (await this.store.get(protectedContentKey())) {
      await this.store.set(protectedContentKey(), '');
    }
  }
}
