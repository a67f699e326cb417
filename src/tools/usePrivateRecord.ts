import { useCallback, useEffect, useRef, useState } from 'react';
import { getRemindersEngine } from '@/services';

interface LoadedRecord<Value> {
  /** Null until the first load; it stays while a later one fails. */
  value: Value | null;
  hasFailed: boolean;
}

const NOTHING = { value: null, hasFailed: false };

/**
 * Something of the member's own, read from the phone: anew after each change, and after each change
 * of the reminders, among which is the clear of all private data. Both arguments must stay the same.
 */
export function usePrivateRecord<Value>(
  load: () => Promise<Value>,
  subscribe?: (listener: () => void) => () => void,
): LoadedRecord<Value> & { reload: () => Promise<void> } {
  const [record, setRecord] = useState<LoadedRecord<Value>>(NOTHING);

  // Each job of the reminders asks for a look, and at the start there are several in a row.
  const waiting = useRef<Promise<void> | null>(null);
  const running = useRef<Promise<void>>(Promise.resolve());
  const reload = useCallback((): Promise<void> => {
    waiting.current ??= running.current.then(async () => {
      waiting.current = null;
      running.current = load().then(
        (value) => setRecord({ value, hasFailed: false }),
        () => setRecord(({ value }) => ({ value, hasFailed: true })),
      );
      await running.current;
    });
    return waiting.current;
  }, [load]);

  useEffect(() => {
    reload();
    const subscriptions = [getRemindersEngine().subscribe(reload), subscribe?.(reload)];
    return () => {
      for (const unsubscribe of subscriptions) unsubscribe?.();
    };
  }, [reload, subscribe]);

  return { ...record, reload };
}
