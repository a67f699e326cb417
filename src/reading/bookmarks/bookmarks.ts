import * as v from 'valibot';
import { finiteNumber, parserOf, readJson } from '@/api/parser';
import { parseMmdd } from '@/frame/time/mmdd';

/** What can be bookmarked: a material, also an account-only chapter, or a series' text of a day. */
export type BookmarkTarget =
  { kind: 'article'; articleId: number } | { kind: 'reading'; sourceSlug: string; mmdd: string };

export type Bookmark = BookmarkTarget & { addedAt: number };

export const MAX_BOOKMARKS = 200;

/** Bookmarks of articles are stored without their kind, as they were before there were others. */
const parseBookmark = parserOf<Bookmark>(() =>
  v.union([
    v.object({
      kind: v.optional(v.literal('article'), 'article'),
      articleId: v.pipe(v.number(), v.integer(), v.minValue(1)),
      addedAt: finiteNumber(),
    }),
    v.object({
      kind: v.literal('reading'),
      sourceSlug: v.pipe(v.string(), v.regex(/^[a-z0-9_-]{1,50}$/)),
      mmdd: v.pipe(
        v.string(),
        v.check((day) => parseMmdd(day) !== null),
      ),
      addedAt: finiteNumber(),
    }),
  ]),
);

export function bookmarkKey(target: BookmarkTarget): string {
  return target.kind === 'article'
    ? `article:${target.articleId}`
    : `reading:${target.sourceSlug}:${target.mmdd}`;
}

/** The stored form of a new bookmark; null when it could not be read again. */
export function newRecord(target: BookmarkTarget, addedAt: number): unknown {
  const record =
    target.kind === 'article' ? { articleId: target.articleId, addedAt } : { ...target, addedAt };
  return parseBookmark(record) && record;
}

export function isRecordOf(target: BookmarkTarget, record: unknown): boolean {
  const bookmark = parseBookmark(record);
  return bookmark !== null && bookmarkKey(bookmark) === bookmarkKey(target);
}

export interface StoredBookmarks {
  /** Oldest first. */
  bookmarks: Bookmark[];
  /** Their stored records, which may hold more than this version of the app knows. */
  records: unknown[];
  /** What doesn't count: second ones, those over the limit, and those of another version. */
  rest: unknown[];
}

export function readStoredBookmarks(stored: string | null): StoredBookmarks {
  const read: StoredBookmarks = { bookmarks: [], records: [], rest: [] };
  const known = new Set<string>();
  for (const record of readJson(stored, asList) ?? []) {
    const bookmark = parseBookmark(record);
    if (bookmark && !known.has(bookmarkKey(bookmark)) && known.size < MAX_BOOKMARKS) {
      known.add(bookmarkKey(bookmark));
      read.bookmarks.push(bookmark);
      read.records.push(record);
    } else {
      read.rest.push(record);
    }
  }
  return read;
}

const asList = (value: unknown): unknown[] | null => (Array.isArray(value) ? value : null);
