import { useFocusEffect } from 'expo-router';
import { useCallback, useState } from 'react';
import type { FailureReason, ReadResult } from '@/account/session/callResults';
import { useNewest } from '@/frame/kit/useNewest';

type Loading<Data> =
  { kind: 'loading' } | { kind: 'ready'; data: Data } | { kind: 'failed'; reason: FailureReason };

interface Held<Data> {
  load: () => Promise<ReadResult<Data>>;
  state: Loading<Data>;
  failure: FailureReason | null;
}

export interface FocusLoad<Data> {
  state: Loading<Data>;
  /** Why the last refresh failed, while older data stays in view. */
  failure: FailureReason | null;
  /** Loads anew, with nothing in view meanwhile. */
  reload: () => void;
  /** Loads anew behind the data in view. */
  refresh: () => void;
  /** For a record that the answer to a save brought; loads still under way are dropped. */
  set: (data: Data) => void;
}

/** Loads at every visit of the screen, and whenever `load` itself changes; only the newest counts. */
export function useFocusLoad<Data>(load: () => Promise<ReadResult<Data>>): FocusLoad<Data> {
  const begin = useNewest();
  const [held, setHeld] = useState<Held<Data>>(() => startOf(load));
  const current = held.load === load ? held : startOf(load);

  const refresh = useCallback(() => {
    const isNewest = begin();
    load()
      .catch((): ReadResult<Data> => ({ kind: 'failed', reason: 'error' }))
      .then((result) => {
        if (isNewest()) setHeld((before) => after(result, load, before));
      });
  }, [load, begin]);

  useFocusEffect(
    useCallback(() => {
      refresh();
      return () => {
        begin();
      };
    }, [refresh, begin]),
  );

  const reload = useCallback(() => {
    setHeld(startOf(load));
    refresh();
  }, [load, refresh]);
  const set = useCallback(
    (data: Data) => {
      begin();
      setHeld({ load, state: { kind: 'ready', data }, failure: null });
    },
    [load, begin],
  );
  return { state: current.state, failure: current.failure, reload, refresh, set };
}

const startOf = <Data>(load: Held<Data>['load']): Held<Data> => ({
  load,
  state: { kind: 'loading' },
  failure: null,
});

function after<Data>(
  result: ReadResult<Data>,
  load: Held<Data>['load'],
  before: Held<Data>,
): Held<Data> {
  if (result.kind === 'ok') {
    return { load, state: { kind: 'ready', data: result.data }, failure: null };
  }
  const { reason } = result;
  return before.load === load && before.state.kind === 'ready'
    ? { ...before, failure: reason }
    : { load, state: { kind: 'failed', reason }, failure: null };
}
