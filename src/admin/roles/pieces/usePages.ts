import { useCallback, useEffect, useState } from 'react';
import { useNewest } from '@/frame/kit/useNewest';

export type LoadedPage<Item> =
  | {
      kind: 'ok';
      items: Item[];
      /** How many there are on all pages; only some lists tell. */
      count?: number;
      /** Where the next page begins; null after the last one. */
      next: number | null;
    }
  | { kind: 'failed'; message: string | null };

export const onlyPage = <Item>(items: Item[]): LoadedPage<Item> => ({
  kind: 'ok',
  items,
  next: null,
});

export const noPage = (message: string | null) => ({ kind: 'failed', message }) as const;

interface Pages<Item> {
  /** Null until the first page has come. */
  items: Item[] | null;
  count: number;
  isLoading: boolean;
  message: string | null;
  hasMore: boolean;
  loadMore: () => void;
  /** Begins again with the first page; the items stay in view until it is there. */
  reload: () => void;
}

interface Held<Item> {
  load: unknown;
  items: Item[] | null;
  count: number;
  next: number | null;
  message: string | null;
}

/** A list that comes in pages. A new `load` begins a new list, and only the newest answer counts. */
export function usePages<Item extends { id: number }>(
  load: (from: number | null) => Promise<LoadedPage<Item>>,
): Pages<Item> {
  const begin = useNewest();
  const [isLoading, setLoading] = useState(false);
  const [held, setHeld] = useState<Held<Item>>(() => emptyOf(load));
  const { items, count, next, message } = held.load === load ? held : emptyOf<Item>(load);

  const ask = useCallback(
    async (from: number | null) => {
      const isNewest = begin();
      setLoading(true);
      const page = await load(from);
      if (!isNewest()) return;
      setLoading(false);
      setHeld((before) => {
        const shown = before.load === load ? before : emptyOf<Item>(load);
        if (page.kind === 'failed') return { ...shown, message: page.message };
        const earlier = from === null ? [] : (shown.items ?? []);
        return {
          load,
          items: [...earlier, ...page.items.filter(({ id }) => !hasId(earlier, id))],
          count: page.count ?? 0,
          next: page.next,
          message: null,
        };
      });
    },
    [load, begin],
  );

  useEffect(() => {
    ask(null);
  }, [ask]);

  const loadMore = () => {
    if (!isLoading && next !== null) ask(next);
  };
  const reload = () => {
    ask(null);
  };
  return { items, count, isLoading, message, hasMore: next !== null, loadMore, reload };
}

/** The list may have moved on between two pages. */
const hasId = (items: { id: number }[], wanted: number) => items.some(({ id }) => id === wanted);

const emptyOf = <Item>(load: unknown): Held<Item> => ({
  load,
  items: null,
  count: 0,
  next: null,
  message: null,
});
