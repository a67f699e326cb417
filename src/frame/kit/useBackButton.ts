import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';
import { onBackButton } from '@/device/backButton';

/** While something lies over the screen, the phone's back button closes that first. */
export function useBackButton(isOpen: boolean, close: () => void) {
  const isFocused = useIsFocused();
  const closeNow = useEffectEvent(close);
  useEffect(() => {
    if (!isOpen || !isFocused) return;
    return onBackButton(() => {
      closeNow();
      return true;
    });
  }, [isOpen, isFocused]);
}
