import { useFocusEffect } from 'expo-router';
import { useCallback, useEffect, useState } from 'react';
import { onForeground } from '@/frame/state/onForeground';
import { useSnapshot } from '@/frame/state/useSnapshot';
import { LauncherIconControl } from './LauncherIconControl';

/** The launcher icon as the screen shows it, read again at every return to the screen or the app. */
export function useLauncherIcon() {
  const [control] = useState(() => new LauncherIconControl());
  const snapshot = useSnapshot(control);

  const refresh = useCallback(() => {
    control.refresh().catch(() => undefined);
  }, [control]);
  useFocusEffect(refresh);
  useEffect(() => onForeground(refresh), [refresh]);

  return { ...snapshot, change: control.change };
}
