import { useCallback, useEffect, useState } from 'react';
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

  const reload = useCallback(async () => {
    try {
      setRecord({ value: await load(), hasFailed: false });
    } catch {
      setRecord(({ value }) => ({ value, hasFailed: true }));
    }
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
