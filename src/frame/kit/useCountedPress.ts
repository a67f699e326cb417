import { NavigationContext } from 'expo-router/react-navigation';
import { use, useRef } from 'react';
import type { GestureResponderEvent } from 'react-native';
import { countPress, isMeantForAnother } from './doubleTap';
import { notePress } from './reveal';

export interface PressRules {
  /** Answers every press, whatever was there a moment before and whichever screen is in view. */
  urgent?: boolean;
  /**
   * For a control that the next screen has again in the same place, such as "next day": by this
   * name it stays the same control, and quick taps go on counting.
   */
  lasting?: string;
  accessibilityLabel?: string;
}

type Press = (event: GestureResponderEvent) => void;

/**
 * What a press of the control does. The second tap of two was meant for what the first one found: on
 * anything else that has come under the finger since, it does nothing.
 */
export function useCountedPress(
  onPress: Press | null | undefined,
  { urgent = false, lasting, accessibilityLabel }: PressRules,
): Press | undefined {
  const navigation = use(NavigationContext);
  const itself = useRef<object>({}).current;
  if (!onPress) return undefined;
  return (event) => {
    const control = {
      identity: lasting ?? itself,
      meaning: lasting ? undefined : accessibilityLabel,
    };
    // A slow phone hands the second tap to a screen that the first one has left already.
    const isInView = navigation?.isFocused() ?? true;
    if (!urgent && (!isInView || isMeantForAnother(control, event))) return;
    countPress(control, event);
    notePress();
    onPress(event);
  };
}
