import { useFocusEffect } from 'expo-router';
import { useCallback } from 'react';
import { secureScreen } from '@/device/secureScreen';
import { once } from '../state/once';
import { ScreenPrivacy } from './ScreenPrivacy';

export const getScreenPrivacy = once(() => new ScreenPrivacy(secureScreen));

/** For every screen that shows personal data: nobody can photograph it while it has the focus. */
export function usePrivateScreen(enabled = true) {
  useFocusEffect(
    useCallback(() => (enabled ? getScreenPrivacy().holdPrivateScreen() : undefined), [enabled]),
  );
}
