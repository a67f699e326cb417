import { NavigationContext } from 'expo-router/react-navigation';
import { use, useCallback } from 'react';

/**
 * For what leads to another screen. A slow phone hands the second tap of two to a screen that the
 * first one has just left, which would open the next screen twice.
 */
export function useInView(onPress: () => void): () => void {
  const navigation = use(NavigationContext);
  return useCallback(() => {
    if (navigation?.isFocused() ?? true) onPress();
  }, [navigation, onPress]);
}
