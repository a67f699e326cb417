import { useCallback, useEffect, useRef, useState } from 'react';
import { type RolesResult, roleMessage } from '../rolesResult';

interface Pages<Item> {
  /** Null until the first page has come. */
  items: Item[] | null;
  /** How many there are in all. */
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
  page: number;
  message: string | null;
}

/** A list that comes in numbered pages. A new `load` begins a new list; only the newest answer counts. */
export function usePages<Item extends { id: number }>(
  load: (page: number) => Promise<RolesResult<{ count: number; results: Item[] }>>,
): Pages<Item> {
  const newest = useRef(0);
  const [isLoading, setLoading] = useState(false);
  const [held, setHeld] = useState<Held<Item>>(() => emptyOf(load));
  const { items, count, page, message } = held.load === load ? held : emptyOf<Item>(load);

  const ask = useCallback(
    async (wanted: number) => {
      newest.current += 1;
      const request = newest.current;
      setLoading(true);
      const result = await load(wanted);
      if (request !== newest.current) return;
      setLoading(false);
      setHeld((before) => {
        const shown = before.load === load ? before : emptyOf<Item>(load);
        if (result.kind !== 'ok') return { ...shown, message: roleMessage(result) };
        const { count, results } = result.data;
        const earlier = (wanted > 1 && shown.items) || [];
        return {
          load,
          items: [
            ...earlier,
            ...results.filter(({ id }) => !earlier.some((item) => item.id === id)),
          ],
          count,
          page: wanted,
          message: null,
        };
      });
    },
    [load],
  );

  useEffect(() => {
    ask(1);
    return () => {
      newest.current += 1;
    };
  }, [ask]);

  return {
    items,
    count,
    isLoading,
    message,
    hasMore: items !== null && items.length > 0 && items.length < count,
    loadMore: () => {
      if (!isLoading) ask(page + 1);
    },
    reload: () => {
      ask(1);
    },
  };
}

const emptyOf = <Item>(load: unknown): Held<Item> => ({
  load,
  items: null,
  count: 0,
  page: 1,
  message: null,
});
