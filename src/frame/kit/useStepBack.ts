import { useNavigation } from 'expo-router';
import { usePreventRemove } from 'expo-router/react-navigation';
import { useEffect, useState } from 'react';
import { useBackButton } from './useBackButton';

/**
 * On a screen of several steps, going back leads to the step before. Null leaves the screen, and so
 * does every other way out of it.
 */
export function useStepBack(stepBack: (() => void) | null) {
  const navigation = useNavigation();
  const [leave, setLeave] = useState<(() => void) | null>(null);
  useBackButton(stepBack !== null, () => stepBack?.());
  usePreventRemove(stepBack !== null && !leave, ({ data: { action } }) => {
    if (action.type === 'GO_BACK' || action.type === 'POP') stepBack?.();
    else setLeave(() => () => navigation.dispatch(action));
  });
  useEffect(() => leave?.(), [leave]);
}
