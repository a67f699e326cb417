import { useCallback, useEffect, useState } from 'react';
import { clock } from '@/device/clock';
import type { NotificationPermission } from '@/device/notifications.contract';
import { useNewest } from '@/frame/kit/useNewest';
import { getRemindersEngine } from '@/services';
import type { EngineSnapshot } from './engine/results';

interface LoadedReminders {
  /** Null until the first load; it stays while a later load fails. */
  snapshot: EngineSnapshot | null;
  permission: NotificationPermission | null;
  /** When they were loaded. */
  nowMs: number;
  error: boolean;
}

const NOTHING: LoadedReminders = { snapshot: null, permission: null, nowMs: 0, error: false };

export interface RemindersState extends LoadedReminders {
  refresh: () => Promise<void>;
}

/** The member's reminders, loaded anew after each change. */
export function useReminders(): RemindersState {
  const [state, setState] = useState(NOTHING);
  const begin = useNewest();

  const refresh = useCallback(async () => {
    const engine = getRemindersEngine();
    const isNewest = begin();
    if (engine.isClearingNow()) setState(withClearing);
    try {
      const [snapshot, permission] = await Promise.all([engine.snapshot(), engine.getPermission()]);
      if (!isNewest()) return;
      setState({ snapshot, permission, nowMs: clock.now(), error: false });
    } catch {
      if (isNewest()) setState((before) => ({ ...before, error: true }));
    }
  }, [begin]);

  useEffect(() => {
    refresh();
    return getRemindersEngine().subscribe(refresh);
  }, [refresh]);

  return { ...state, refresh };
}

/** The next load waits until the clear has ended. */
const withClearing = (state: LoadedReminders): LoadedReminders => ({
  ...state,
  snapshot: state.snapshot && { ...state.snapshot, clearing: true },
});
