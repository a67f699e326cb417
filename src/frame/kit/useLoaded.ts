import { useCallback, useEffect, useState } from 'react';
import { useNewest } from './useNewest';

interface Loaded<Data> {
  /** The newest data that arrived; it stays while a later load fails. */
  data: Data | null;
  hasFailed: boolean;
  reload: () => void;
  /** For data that came by another way, such as the answer to a save. */
  replace: (data: Data) => void;
}

/**
 * Loads when the screen opens, and again whenever `load` or `reloadKey` changes. An answer that a
 * newer load has overtaken is ignored.
 */
export function useLoaded<Data>(
  load: () => Promise<{ kind: 'ok'; data: Data } | { kind: string }>,
  reloadKey: string | number = 0,
): Loaded<Data> {
  const [data, setData] = useState<Data | null>(null);
  const [hasFailed, setFailed] = useState(false);
  const begin = useNewest();

  const reload = useCallback(() => {
    const isNewest = begin();
    load().then((result) => {
      if (!isNewest()) return;
      setFailed(!('data' in result));
      if ('data' in result) setData(result.data);
    });
  }, [load, begin]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new key only asks for a new load
  useEffect(() => {
    reload();
  }, [reload, reloadKey]);

  return { data, hasFailed, reload, replace: setData };
}
