import { useFocusEffect } from 'expo-router';
import { useCallback, useEffect, useState } from 'react';
import { appState } from '@/device/appState';
import { HIDE_AFTER_MS } from '@/reminders/records/dayCounter';

/** Shows something for half a minute, and only while the member is looking at this screen. */
export function useBriefReveal() {
  const [isRevealed, setRevealed] = useState(false);
  const hide = useCallback(() => setRevealed(false), []);

  useEffect(() => {
    if (!isRevealed) return;
    const timer = setTimeout(hide, HIDE_AFTER_MS);
    return () => clearTimeout(timer);
  }, [isRevealed, hide]);

  useFocusEffect(useCallback(() => hide, [hide]));
  useEffect(
    () =>
      appState.subscribe((state) => {
        if (state !== 'active') hide();
      }),
    [hide],
  );

  return { isRevealed, toggle: () => setRevealed(!isRevealed) };
}
