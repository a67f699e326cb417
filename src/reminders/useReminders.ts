import { useCallback, useEffect, useRef, useState } from 'react';
import { clock } from '@/device/clock';
import type { NotificationPermission } from '@/device/notifications.contract';
import { getRemindersEngine } from '@/services';
import type { EngineSnapshot } from './engine/results';

interface RemindersState {
  /** Null until the first load; it stays while a later load fails. */
  snapshot: EngineSnapshot | null;
  permission: NotificationPermission | null;
  /** When they were loaded. */
  nowMs: number;
  error: boolean;
}

const NOTHING: RemindersState = { snapshot: null, permission: null, nowMs: 0, error: false };

/** The member's reminders, loaded anew after each change. */
export function useReminders(): RemindersState & { refresh: () => void } {
  const [state, setState] = useState(NOTHING);
  const newest = useRef(0);

  const refresh = useCallback(async () => {
    const engine = getRemindersEngine();
    newest.current += 1;
    const request = newest.current;
    if (engine.isClearingNow()) setState(withClearing);
    try {
      const [snapshot, permission] = await Promise.all([engine.snapshot(), engine.getPermission()]);
      if (request !== newest.current) return;
      setState({ snapshot, permission, nowMs: clock.now(), error: false });
    } catch {
      if (request === newest.current) setState((before) => ({ ...before, error: true }));
    }
  }, []);

  useEffect(() => {
    refresh();
    const unsubscribe = getRemindersEngine().subscribe(refresh);
    return () => {
      newest.current += 1;
      unsubscribe();
    };
  }, [refresh]);

  return { ...state, refresh };
}

/** The next load waits until the clear has ended. */
const withClearing = (state: RemindersState): RemindersState => ({
  ...state,
  snapshot: state.snapshot && { ...state.snapshot, clearing: true },
});
