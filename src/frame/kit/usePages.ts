import { useCallback } from 'react';
import { useLoaded } from './useLoaded';
import { type PageResult, useMore } from './useMore';

/**
 * A list that comes in pages, from the first one (`null`) on. What is in view stays until a reload
 * has brought the first page anew; another `load` begins another list.
 */
export function usePages<Item extends { id: number | string }, Cursor, Reason>(
  load: (from: Cursor | null) => Promise<PageResult<Item, Cursor, Reason>>,
) {
  const first = useLoaded(useCallback(() => load(null), [load]));
  const more = useMore(first.data, load);
  return {
    /** Null until the first page has come. */
    items: first.data && more.items,
    count: more.count,
    hasMore: more.hasMore,
    isLoading: first.isLoading || more.isLoading,
    /** The first page didn't come the last time: what is in view may be old. */
    isOld: first.hasFailed,
    failure: first.failure ?? more.failure,
    loadMore: () => {
      first.setFailure(null);
      more.loadMore();
    },
    reload: first.reload,
  };
}
