import { useCallback, useEffect, useState } from 'react';
import { useNewest } from '@/frame/kit/useNewest';
import type { ModerationResult } from './ModerationService';
import type { ModerationFailure } from './moderationFailure';

interface List<Item> {
  /** Null until the first load has succeeded; a later failure keeps what is shown. */
  items: readonly Item[] | null;
  failure: ModerationFailure | null;
  setFailure: (failure: ModerationFailure) => void;
  /** For an item that is known to be gone before the server is asked again. */
  drop: (isGone: (item: Item) => boolean) => void;
  reload: () => void;
}

/** Loads a list as its screen opens; of several loads only the newest counts. */
export function useList<Item>(load: () => Promise<ModerationResult<Item[]>>): List<Item> {
  const [items, setItems] = useState<readonly Item[] | null>(null);
  const [failure, setFailure] = useState<ModerationFailure | null>(null);
  const begin = useNewest();

  const reload = useCallback(() => {
    const isNewest = begin();
    load().then((result) => {
      if (!isNewest()) return;
      if (result.kind === 'ok') setItems(result.data);
      setFailure(result.kind === 'ok' ? null : result.reason);
    });
  }, [load, begin]);
  useEffect(() => {
    reload();
  }, [reload]);

  const drop = useCallback((isGone: (item: Item) => boolean) => {
    setItems((shown) => shown?.filter((item) => !isGone(item)) ?? null);
  }, []);
  return { items, failure, setFailure, drop, reload };
}
