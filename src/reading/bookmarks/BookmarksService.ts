/*
 * Reads and changes the stored list of bookmarks, and tells subscribers after each write. Reading
 * goes through the private queue and changes through writePrivately, each working on what the
 * store holds at that moment. Records that aren't recognised travel along as rest, so that
 * rewriting the list doesn't lose them.
 */
import { clock } from '@/device/clock';
import { Listeners } from '@/frame/state/Listeners';
import type { KvStore } from '@/frame/storage/keyValueStore';
import { bookmarksKey } from '@/frame/storage/privateKeys';
import { privateQueueFor } from '@/frame/storage/privateWrites';
import { writePrivately } from '@/frame/storage/writePrivately';
import {
  type Bookmark,
  type BookmarkTarget,
  isRecordOf,
  MAX_BOOKMARKS,
  newRecord,
  readStoredBookmarks,
  type StoredBookmarks,
} from './bookmarks';

export type BookmarkFailure = 'limit' | 'error' | 'clearing' | 'stale';
type BookmarkResult = 'ok' | BookmarkFailure;

/** Keeps the bookmarks in the private store only, so that clearing it leaves none in memory. */
export class BookmarksService {
  private readonly changed = new Listeners();

  constructor(
    private readonly store: KvStore,
    private readonly now: () => number = clock.now,
  ) {}

  /**
   * Taken from changed while the instance is being built, so changed must be declared above it.
   */
  readonly subscribe = this.changed.add;

  /** Newest first. */
  readonly list = async (): Promise<{ kind: 'ok'; data: Bookmark[] } | { kind: 'error' }> => {
    try {
      const { bookmarks } = await privateQueueFor(this.store).read(() => this.read());
      // Additions go to the end of the known records, so the stored order is oldest first.
      return { kind: 'ok', data: bookmarks.reverse() };
    } catch {
      return { kind: 'error' };
    }
  };

  add(target: BookmarkTarget): Promise<BookmarkResult> {
    return this.change(async ({ records, rest }) => {
      // Checked before the limit, so a bookmark already saved gives "ok" even in a full list.
      // Nothing is written, and its place and time stay.
      if (records.some((record) => isRecordOf(target, record))) return 'ok';
      if (records.length >= MAX_BOOKMARKS) return 'limit';
      const added = newRecord(target, this.now());
      if (!added) return 'error';
      await this.write([...records, added, ...rest]);
      return 'ok';
    });
  }

  remove(target: BookmarkTarget): Promise<BookmarkResult> {
    return this.change(async ({ records, rest }) => {
      // The rest is searched too: a second record of the same target would otherwise come to light
      // once the first is gone.
      const all = [...records, ...rest];
      const left = all.filter((record) => !isRecordOf(target, record));
      if (left.length < all.length) await this.write(left);
      return 'ok';
    });
  }

  private async change(
    work: (stored: StoredBookmarks) => Promise<BookmarkResult>,
  ): Promise<BookmarkResult> {
    // The list is read inside the write, so a change starts from the result of the one before it.
    // A refusal by work, such as "limit", arrives as the value of an "ok" result.
    const result = await writePrivately(this.store, async () => work(await this.read()));
    return result.kind === 'ok' ? result.value : result.kind;
  }

  private async read(): Promise<StoredBookmarks> {
    return readStoredBookmarks(await this.store.get(bookmarksKey()));
  }

  private async write(records: unknown[]) {
    await this.store.set(bookmarksKey(), JSON.stringify(records));
    // Reached only if the store took the records; a failed write tells nobody.
    this.changed.call();
  }
}
