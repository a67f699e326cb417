import { useNavigation } from 'expo-router';
import { useEffect, useRef } from 'react';
import { useAppUnlocked } from '@/applock/useAppLock';
import { useRouteParameters } from '@/frame/state/useRouteParameters';

/**
 * Starts reading aloud by itself where the address asks for it with `listen=1`, as a reminder does.
 * The wish is taken out of the address, so that coming back to the screen doesn't repeat it.
 */
export function useStartOnce(can: 'start' | 'not start' | 'not tell yet', start: () => void) {
  const isWanted = useRouteParameters().listen === '1';
  const isUnlocked = useAppUnlocked();
  const navigation = useNavigation();
  const isDecided = useRef(false);

  useEffect(() => {
    // Another reminder may lead back to the screen, and is a new wish.
    if (!isWanted) isDecided.current = false;
    if (!isWanted || !isUnlocked || isDecided.current || can === 'not tell yet') return;
    isDecided.current = true;
    navigation.setParams({ listen: undefined } as never);
    if (can === 'start') start();
  }, [isWanted, isUnlocked, can, start, navigation]);
}
