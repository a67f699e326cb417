/*
 * Checks the chapters of an account-only category and boils them down to a text that can be
 * compared with the public table of contents. Answers in the server's form and copies read back
 * from the phone both pass parseProtectedSet, so they meet the same rules. Both signature
 * functions feed signatureOf, which makes a public stub and a full article comparable.
 */
import { isRecord } from '@/api/checks';
import { readJson } from '@/api/parser';
import {
  byUniqueId,
  type ContentArticle,
  type ContentCategory,
  type ContentSet,
  type ContentSource,
  fieldsMatchMode,
  isArticle,
  isCategory,
  isListOf,
  isSource,
  type ProtectedStub,
} from '../materials/contentSet';

/** The chapters of one account-only category. */
export interface ProtectedSet {
  category: ContentCategory;
  sources: ContentSource[];
  articles: ContentArticle[];
}

/** A category's chapters as the member's phone keeps them. */
export interface ProtectedCopy {
  etag: string | null;
  set: ProtectedSet;
  /**
   * Checked only for being a string when it is read back; it isn't worked out again from the set.
   */
  signature: string;
  /** In epoch milliseconds. */
  fetchedAt: number;
}

interface StoredProtected {
  accountId: string;
  /** By the category's slug. */
  categories: Record<string, ProtectedCopy>;
}

export function parseProtectedSet(value: unknown): ProtectedSet | null {
  if (!isRecord(value)) return null;
  const { category, sources, articles } = value;
  if (!isCategory(category) || !category.requires_account) return null;
  if (!isListOf(sources, isSource) || !isListOf(articles, isArticle)) return null;
  const sourceById = byUniqueId(sources);
  if (!sourceById || !byUniqueId(articles)) return null;
  // One article of another category, without its source here, or with fields that don't fit the
  // source's mode refuses the whole set.
  const isSound = articles.every((article) => {
    const source = sourceById.get(article.source_id);
    return article.category_id === category.id && source && fieldsMatchMode(article, source.mode);
  });
  return isSound ? { category, sources, articles } : null;
}

/** A spoilt copy costs only its own category, which can be fetched again. */
export function parseStoredProtected(stored: string | null): StoredProtected | null {
  return readJson(stored, (value) => {
    if (!isRecord(value) || !isRecord(value.categories)) return null;
    const { accountId } = value;
    if (typeof accountId !== 'string' || accountId === '') return null;
    // Copies are judged one by one. If none is left, the account still comes back, with no
    // categories, rather than null.
    const sound = Object.entries(value.categories).filter(
      (entry): entry is [string, ProtectedCopy] => isCopyOf(...entry),
    );
    return { accountId, categories: Object.fromEntries(sound) };
  });
}

/**
 * The key must match the slug inside the copy: one stored under "a" whose category says "b" is
 * dropped.
 */
function isCopyOf(slug: string, value: unknown): value is ProtectedCopy {
  return (
    isRecord(value) &&
    parseProtectedSet(value.set)?.category.slug === slug &&
    (value.etag === null || typeof value.etag === 'string') &&
    typeof value.signature === 'string' &&
    Number.isFinite(value.fetchedAt)
  );
}

/** Two tables of contents agree exactly when these texts are equal. */
function signatureOf(chapters: ProtectedStub[], sources: ContentSource[]): string {
  const modes = new Map(sources.map(({ id, mode }) => [id, mode]));
  // Sorted by id, so the order of arrival makes no difference; sorted in a copy, so the caller's
  // list keeps its own.
  const lines = [...chapters]
    .sort((a, b) => a.id - b.id)
    .map((chapter) => [
      chapter.id,
      chapter.category_id,
      chapter.source_id,
      chapter.fellowship,
      chapter.slug,
      chapter.order,
      chapter.title,
      chapter.link,
    ]);
  // Sources that no chapter uses are left out, so a change to them alters nothing. Chapters with
  // sources 3, 1, 3 give [1, 3].
  const used = [...new Set(chapters.map(({ source_id }) => source_id))].sort((a, b) => a - b);
  return JSON.stringify([lines, used.map((id) => [id, modes.get(id) ?? null])]);
}

export const publicSignature = (set: ContentSet, categoryId: number) =>
  signatureOf(
    set.protected_articles.filter(({ category_id }) => category_id === categoryId),
    set.sources,
  );

export const protectedSignature = ({ articles, sources }: ProtectedSet) =>
  signatureOf(articles, sources);
