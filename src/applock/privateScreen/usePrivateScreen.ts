import { useFocusEffect } from 'expo-router';
import { useCallback } from 'react';
import { getScreenPrivacy } from '@/services';

/** For every screen that shows personal data: nobody can photograph it while it has the focus. */
export function usePrivateScreen(enabled = true) {
  useFocusEffect(
    useCallback(() => (enabled ? getScreenPrivacy().holdPrivateScreen() : undefined), [enabled]),
  );
}
