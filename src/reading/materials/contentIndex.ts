/*
 * Turns a content set into lookups by id and into sorted shelves by category. `contentIndexOf` is
 * the way in: it returns the index remembered for that set object or has `buildContentIndex` make
 * one. The records themselves are shared with the set, not copied.
 */
import type {
  ContentArticle,
  ContentCategory,
  ContentSet,
  ContentSource,
  ProtectedStub,
} from './contentSet';

/** The set, sorted and found by id. */
export interface ContentIndex {
  set: ContentSet;
  categories: ContentCategory[];
  categoryById: ReadonlyMap<number, ContentCategory>;
  sourceById: ReadonlyMap<number, ContentSource>;
  articleById: ReadonlyMap<number, ContentArticle>;
  /** A category without any has no entry. */
  articlesByCategory: ReadonlyMap<number, ContentArticle[]>;
  protectedById: ReadonlyMap<number, ProtectedStub>;
  protectedByCategory: ReadonlyMap<number, ProtectedStub[]>;
}

/**
 * Keyed by the object, not by its contents: an equal set parsed anew gets its own index, and a set
 * changed in place would keep the old one. The weak key lets an index go together with its set.
 */
const indexes = new WeakMap<ContentSet, ContentIndex>();

/** Built once a set, however many screens show it. */
export function contentIndexOf(set: ContentSet): ContentIndex {
  let index = indexes.get(set);
  if (!index) {
    index = buildContentIndex(set);
    indexes.set(set, index);
  }
  return index;
}

function buildContentIndex(set: ContentSet): ContentIndex {
  return {
    set,
    categories: inOrder(set.categories),
    categoryById: byId(set.categories),
    sourceById: byId(set.sources),
    articleById: byId(set.articles),
    articlesByCategory: byCategory(set.articles),
    protectedById: byId(set.protected_articles),
    protectedByCategory: byCategory(set.protected_articles),
  };
}

/**
 * Of two records with one id the last would win; `parseContentSet` has already refused such sets.
 */
const byId = <Kind extends { id: number }>(records: Kind[]) =>
  new Map(records.map((record) => [record.id, record]));

/**
 * Sorts a copy, because `sort` would reorder the set's own array. Equal orders fall back to the
 * id: (order 2, id 5), (order 1, id 9), (order 2, id 3) become ids 9, 3, 5.
 */
const inOrder = <Kind extends { id: number; order: number }>(records: Kind[]) =>
  [...records].sort((a, b) => a.order - b.order || a.id - b.id);

/**
 * Sorting once before the split is enough, since each shelf receives its records in that order. A
 * shelf is created with its first record, so none is ever empty.
 */
function byCategory<Kind extends ProtectedStub>(records: Kind[]): Map<number, Kind[]> {
  const shelves = new Map<number, Kind[]>();
  for (const record of inOrder(records)) {
    const shelf = shelves.get(record.category_id);
    if (shelf) shelf.push(record);
    else shelves.set(record.category_id, [record]);
  }
  return shelves;
}
