import { useRef, useState } from 'react';
import type { FailureReason, ReadResult } from '@/account/session/callResults';

interface Page<Item, Cursor> {
  items: readonly Item[];
  /** Where the next page begins; null after the last one. */
  next: Cursor | null;
}

interface More<Item, Cursor> {
  /** All pages in hand, the first one included. */
  items: readonly Item[];
  hasMore: boolean;
  isLoading: boolean;
  failure: FailureReason | null;
  loadMore: (load: (cursor: Cursor) => Promise<ReadResult<Page<Item, Cursor>>>) => void;
}

interface Added<Item, Cursor> extends Page<Item, Cursor> {
  /** The first page that these follow. */
  base: Page<Item, Cursor>;
  isLoading: boolean;
  failure: FailureReason | null;
}

/**
 * The pages after a list's first one, added one at a time. With a new first page they begin anew,
 * and a page of the old list that comes late is dropped. `base` keeps its identity meanwhile.
 */
export function useMore<Item, Cursor>(base: Page<Item, Cursor> | null): More<Item, Cursor> {
  const [held, setHeld] = useState<Added<Item, Cursor> | null>(null);
  const loadingFor = useRef<Page<Item, Cursor> | null>(null);
  const added = held?.base === base ? held : null;
  const cursor = (added ?? base)?.next ?? null;

  const loadMore: More<Item, Cursor>['loadMore'] = async (load) => {
    if (!base || cursor === null || loadingFor.current === base) return;
    loadingFor.current = base;
    const before = { base, items: added?.items ?? [], next: cursor };
    setHeld({ ...before, isLoading: true, failure: null });
    const result = await load(cursor).catch(
      (): ReadResult<Page<Item, Cursor>> => ({ kind: 'failed', reason: 'error' }),
    );
    if (loadingFor.current !== base) return;
    loadingFor.current = null;
    const after =
      result.kind === 'ok'
        ? { ...before, items: [...before.items, ...result.data.items], next: result.data.next }
        : before;
    const failure = result.kind === 'ok' ? null : result.reason;
    setHeld((now) => (now?.base === base ? { ...after, isLoading: false, failure } : now));
  };

  return {
    items: [...(base?.items ?? []), ...(added?.items ?? [])],
    hasMore: cursor !== null,
    isLoading: added?.isLoading ?? false,
    failure: added?.failure ?? null,
    loadMore,
  };
}
