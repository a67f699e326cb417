import type { AccountIdentity, AccountVerification } from '@/account/accountViews';
import type { ContentArticle, ContentSource } from '../materials/contentSet';
import type { ProtectedCopy } from './chapters';

/** Why the last attempt to get a category's chapters brought none. */
export type BookProblem =
  /** No answer came. */
  | 'offline'
  /** The server answered, but not with chapters that belong to the table of contents. */
  | 'unavailable'
  /** The member's session ended meanwhile. */
  | 'account'
  /** There is no such category, or not for this member. */
  | 'gone';

export interface BookCategory {
  copy: ProtectedCopy | null;
  isFetching: boolean;
  /** The public table of contents is being fetched anew, because it differs from the chapters. */
  isUpdating: boolean;
  problem: BookProblem | null;
}

export interface BookSnapshot {
  /** Whose copies these are; null until the stored ones have been read. */
  accountId: string | null;
  /** By slug. */
  categories: ReadonlyMap<string, BookCategory>;
}

export const EMPTY_BOOK: BookSnapshot = { accountId: null, categories: new Map() };

export const UNTOUCHED_CATEGORY: BookCategory = {
  copy: null,
  isFetching: false,
  isUpdating: false,
  problem: null,
};

/** What the article screen shows for one chapter. */
export type ChapterView =
  | { kind: 'ready'; article: ContentArticle; source: ContentSource }
  | { kind: 'loading' | 'updating' | 'verification' | 'missing' }
  | { kind: 'offline' | 'unavailable' | 'account' };

interface VerificationGate {
  requiresVerification: boolean;
  verification: AccountVerification;
}

export function chapterView(
  book: BookSnapshot,
  identity: AccountIdentity,
  slug: string,
  articleId: number,
  { requiresVerification, verification }: VerificationGate,
): ChapterView {
  if (identity.kind !== 'known') return { kind: 'loading' };
  const { copy, isFetching, isUpdating, problem } = book.categories.get(slug) ?? UNTOUCHED_CATEGORY;
  // To a member who isn't verified the server says only that there is no such category.
  if (requiresVerification && (verification === 'not-verified' || problem === 'gone')) {
    return { kind: 'verification' };
  }
  if (!copy || book.accountId !== identity.accountId) {
    if (problem === 'gone') return { kind: 'missing' };
    if (isUpdating) return { kind: 'updating' };
    return { kind: isFetching || !problem ? 'loading' : problem };
  }
  const article = copy.set.articles.find(({ id }) => id === articleId);
  const source = copy.set.sources.find(({ id }) => id === article?.source_id);
  return article && source ? { kind: 'ready', article, source } : { kind: 'missing' };
}
