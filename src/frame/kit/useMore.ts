import { useRef, useState } from 'react';

interface WithId {
  id: number | string;
}

interface Page<Item, Cursor> {
  items: readonly Item[];
  /** How many there are on all pages; only some lists tell. */
  count?: number;
  /** Where the next page begins; null after the last one. */
  next: Cursor | null;
}

export type PageResult<Item, Cursor, Reason> =
  { kind: 'ok'; data: Page<Item, Cursor> } | { kind: 'failed'; reason: Reason };

interface Added<Item, Cursor, Reason> extends Page<Item, Cursor> {
  /** The first page that these follow. */
  base: Page<Item, Cursor>;
  isLoading: boolean;
  failure: Reason | null;
}

/**
 * The pages after a list's first one, added one at a time. With a new first page they begin anew,
 * and a page of the old list that comes late is dropped. `base` keeps its identity meanwhile.
 */
export function useMore<Item extends WithId, Cursor, Reason>(
  base: Page<Item, Cursor> | null,
  load: (cursor: Cursor) => Promise<PageResult<Item, Cursor, Reason>>,
) {
  const [held, setHeld] = useState<Added<Item, Cursor, Reason> | null>(null);
  const loadingFor = useRef<Page<Item, Cursor> | null>(null);
  const added = held?.base === base ? held : null;
  const newest = added ?? base;
  const cursor = newest?.next ?? null;

  const loadMore = async () => {
    if (!base || cursor === null || loadingFor.current === base) return;
    loadingFor.current = base;
    const before = { ...newest, items: added?.items ?? [], next: cursor, base };
    setHeld({ ...before, isLoading: true, failure: null });
    const result = await load(cursor);
    if (loadingFor.current !== base) return;
    loadingFor.current = null;
    const after =
      result.kind === 'ok'
        ? { ...result.data, items: [...before.items, ...result.data.items], base, failure: null }
        : { ...before, failure: result.reason };
    setHeld((now) => (now?.base === base ? { ...after, isLoading: false } : now));
  };

  return {
    /** Of all pages in hand, the first one included. */
    items: withoutRepeats([...(base?.items ?? []), ...(added?.items ?? [])]),
    count: newest?.count ?? 0,
    hasMore: cursor !== null,
    isLoading: added?.isLoading ?? false,
    failure: added?.failure ?? null,
    loadMore,
  };
}

/** An item may have moved to a later page since the one before was loaded. */
export function withoutRepeats<Item extends WithId>(items: readonly Item[]): Item[] {
  const seen = new Set();
  return items.filter(({ id }) => {
    const isNew = !seen.has(id);
    seen.add(id);
    return isNew;
  });
}
