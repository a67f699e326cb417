import { isRecord } from '@/api/checks';
import { isHttpsUrl } from '@/frame/markdown/parseMarkdown';

export interface ContentCategory {
  id: number;
  /** The key of an account-only category's chapters. */
  slug: string;
  name: string;
  order: number;
  requires_account?: boolean;
  /** Also needs a member whom a meeting's administrator has verified. */
  requires_verification?: boolean;
}

const SOURCE_MODES = ['full', 'excerpt', 'link_only'] as const;

export interface ContentSource {
  id: number;
  name: string;
  link: string;
  rights_owner: string;
  /** How much of its texts the source lets others show. */
  mode: (typeof SOURCE_MODES)[number];
  audio_allowed: boolean;
}

export interface ContentArticle {
  id: number;
  category_id: number;
  source_id: number;
  fellowship: string | null;
  slug: string;
  order: number;
  title: string;
  link: string;
  /** Plain text. */
  summary?: string;
  /** Markdown. */
  body?: string;
}

/** An account-only chapter as everybody may see it: its line in the table of contents. */
export type ProtectedStub = Omit<ContentArticle, 'summary' | 'body'>;

export interface ContentSet {
  categories: ContentCategory[];
  sources: ContentSource[];
  articles: ContentArticle[];
  protected_articles: ProtectedStub[];
}

/*
 * Checked by hand and kept as received: whole books pass through here at every start, and a schema
 * would copy each of them.
 */

const isString = (value: unknown) => typeof value === 'string';
const isBoolean = (value: unknown) => typeof value === 'boolean';
const isWebLink = (value: unknown) => typeof value === 'string' && isHttpsUrl(value);
const optional = (test: (value: unknown) => boolean) => (value: unknown) =>
  value === undefined || test(value);

function recordOf<Kind>(tests: { [Field in keyof Required<Kind>]: (value: unknown) => boolean }) {
  const fields = Object.entries<(value: unknown) => boolean>(tests);
  return (value: unknown): value is Kind =>
    isRecord(value) && fields.every(([field, test]) => test(value[field]));
}

export const isCategory = recordOf<ContentCategory>({
  id: Number.isInteger,
  slug: isString,
  name: isString,
  order: Number.isInteger,
  requires_account: optional(isBoolean),
  requires_verification: optional(isBoolean),
});

export const isSource = recordOf<ContentSource>({
  id: Number.isInteger,
  name: isString,
  link: isWebLink,
  rights_owner: isString,
  mode: (value) => SOURCE_MODES.some((mode) => mode === value),
  audio_allowed: isBoolean,
});

export const isArticle = recordOf<ContentArticle>({
  id: Number.isInteger,
  category_id: Number.isInteger,
  source_id: Number.isInteger,
  fellowship: (value) => value === null || isString(value),
  slug: isString,
  order: Number.isInteger,
  title: isString,
  link: isWebLink,
  summary: optional(isString),
  body: optional(isString),
});

/** A text that the source doesn't let others show may not even be there empty. */
export function fieldsMatchMode(article: ContentArticle, mode: ContentSource['mode']): boolean {
  return 'summary' in article === (mode !== 'link_only') && 'body' in article === (mode === 'full');
}

export const isListOf = <Kind>(
  value: unknown,
  isKind: (item: unknown) => item is Kind,
): value is Kind[] => Array.isArray(value) && value.every(isKind);

/** The records by their ids; null when two share one. */
export function byUniqueId<Kind extends { id: number }>(records: Kind[]): Map<number, Kind> | null {
  const byId = new Map(records.map((record) => [record.id, record]));
  return byId.size === records.length ? byId : null;
}

/** One bad record refuses the whole set: half a library would look as if the rest were gone. */
export function parseContentSet(value: unknown): ContentSet | null {
  if (!isRecord(value)) return null;
  const { categories, sources, articles, protected_articles: stubs = [] } = value;
  if (
    !isListOf(categories, isCategory) ||
    !isListOf(sources, isSource) ||
    !isListOf(articles, isArticle) ||
    !isListOf(stubs, isArticle)
  ) {
    return null;
  }
  const categoryById = byUniqueId(categories);
  const sourceById = byUniqueId(sources);
  if (!categoryById || !sourceById || !byUniqueId([...articles, ...stubs])) return null;

  const isSound =
    categories.every((category) => category.requires_account || !category.requires_verification) &&
    articles.every((article) => {
      const category = categoryById.get(article.category_id);
      const source = sourceById.get(article.source_id);
      return (
        category && !category.requires_account && source && fieldsMatchMode(article, source.mode)
      );
    }) &&
    stubs.every(
      (stub) =>
        categoryById.get(stub.category_id)?.requires_account &&
        sourceById.has(stub.source_id) &&
        fieldsMatchMode(stub, 'link_only'),
    );
  return isSound ? { categories, sources, articles, protected_articles: stubs } : null;
}
