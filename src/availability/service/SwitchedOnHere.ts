import * as v from 'valibot';
import { parserOf, readJson } from '@/api/parser';
import { Listeners } from '@/frame/state/Listeners';
import type { KvStore } from '@/frame/storage/keyValueStore';
import { presenceGenerationKey } from '@/frame/storage/privateKeys';

/** The newest of the meetings that the member stays away from. */
const MAX_SKIPPED = 20;

export interface LocalGeneration {
  accountId: string;
  generation: string;
  /** Meetings that the member said they won't attend. */
  skipped: number[];
}

export const newestSkipped = (ids: readonly number[]): number[] =>
  [...new Set(ids)].slice(-MAX_SKIPPED);

const parseRecord = parserOf<LocalGeneration>(() =>
  v.object({
    accountId: v.string(),
    generation: v.string(),
    skipped: v.pipe(
      v.fallback(v.array(v.unknown()), []),
      v.transform((ids) => newestSkipped(ids.filter((id) => Number.isInteger(id)) as number[])),
    ),
  }),
);

/**
 * Which availability this phone has switched on, so that it can be switched off again after a
 * restart and at a sign-out. It is kept apart from the private data, which a clear removes.
 */
export class SwitchedOnHere {
  /** Undefined until it has been read. */
  private record: LocalGeneration | null | undefined;
  /** The last member was signed out before anybody had hidden them. */
  leftVisible = false;
  private readonly listeners = new Listeners();

  constructor(private readonly store: KvStore) {}

  readonly subscribe = this.listeners.add;

  /** Null stands for whoever it will turn out to be: the phone may not have read its session yet. */
  async read(accountId: string | null): Promise<LocalGeneration | null> {
    if (this.record === undefined) {
      const stored = await this.stored();
      if (this.record === undefined && stored !== undefined) {
        this.record = readJson(stored, parseRecord);
      }
    }
    const isTheirs = accountId === null || this.record?.accountId === accountId;
    return (isTheirs && this.record) || null;
  }

  async write(record: LocalGeneration | null) {
    this.record = record;
    this.listeners.call();
    await this.store
      .set(presenceGenerationKey(), record ? JSON.stringify(record) : '')
      .catch(() => undefined);
  }

  /** Nobody is signed in any more. */
  async signedOut() {
    this.record = null;
    const stored = await this.stored();
    // Somebody else may have signed in and switched on meanwhile.
    if (this.record !== null) return;
    if (stored === undefined) {
      this.record = undefined;
      return;
    }
    this.leftVisible = Boolean(stored);
    if (stored) await this.write(null);
  }

  /** Undefined when it can't be read now; it may still be there. */
  private stored(): Promise<string | null | undefined> {
    return this.store.get(presenceGenerationKey()).catch(() => undefined);
  }
}
