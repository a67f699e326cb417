import { useCallback, useEffect, useRef, useState } from 'react';
import { useNewest } from './useNewest';

interface Failure<Reason> {
  kind: string;
  reason?: Reason;
}

interface Loaded<Data, Reason> {
  /** The newest data that arrived; it stays while a later load fails. */
  data: Data | null;
  hasFailed: boolean;
  /** Why, if the load tells. */
  failure: Reason | null;
  isLoading: boolean;
  reload: () => Promise<void>;
  /** For data that came by another way, such as the answer to a save. */
  replace: (data: Data) => void;
  /** For what failed beside the loads, until the next of them has ended. */
  setFailure: (reason: Reason | null) => void;
}

interface Held<Data, Reason> {
  load: unknown;
  data: Data | null;
  failure: Failure<Reason> | null;
}

/**
 * Loads when the screen opens, and again whenever `load` or `reloadKey` changes; another `load` is
 * for other data, so nothing of the old stays. An answer that a newer load has overtaken is ignored.
 */
export function useLoaded<Data, Reason>(
  load: () => Promise<{ kind: 'ok'; data: Data } | Failure<Reason>>,
  reloadKey: string | number = 0,
): Loaded<Data, Reason> {
  const [held, setHeld] = useState<Held<Data, Reason>>({ load, data: null, failure: null });
  const [isLoading, setLoading] = useState(true);
  const { data, failure } = held.load === load ? held : { data: null, failure: null };
  /** Whoever reloads after a long wait means what is in view by then. */
  const inView = useRef(load);
  const begin = useNewest();

  const reload = useCallback(async () => {
    const isNewest = begin();
    const asked = inView.current;
    setLoading(true);
    const result = await asked();
    if (!isNewest()) return;
    setLoading(false);
    setHeld((before) => {
      if ('data' in result) return { load: asked, data: result.data, failure: null };
      return { load: asked, data: before.load === asked ? before.data : null, failure: result };
    });
  }, [begin]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new key only asks for a new load
  useEffect(() => {
    inView.current = load;
    reload();
  }, [load, reload, reloadKey]);

  return {
    data,
    hasFailed: failure !== null,
    failure: failure?.reason ?? null,
    isLoading,
    reload,
    replace: (changed) => setHeld({ load, data: changed, failure: null }),
    setFailure: (reason) =>
      setHeld((before) => ({ ...before, failure: reason && { kind: 'failed', reason } })),
  };
}
