import { NavigationContext } from 'expo-router/react-navigation';
import { use, useRef } from 'react';
import {
  type GestureResponderEvent,
  // biome-ignore lint/style/noRestrictedImports: this is the one that all others build on.
  Pressable as PhonePressable,
  type PressableProps,
} from 'react-native';
import { isMeantFor } from './doubleTap';
import { notePress } from './reveal';

interface Props extends PressableProps {
  /** Answers every press, whatever was there a moment before and whichever screen is in view. */
  urgent?: boolean;
  /**
   * For a control that the next screen has again in the same place, such as "next day": by this
   * name it stays the same control, and quick taps go on counting.
   */
  lasting?: string;
}

/**
 * What all buttons and rows are made of. The second tap of two was meant for what the first one
 * found: on anything else that has come under the finger since, it does nothing.
 */
export function Pressable({ urgent = false, lasting, onPress, ...props }: Props) {
  const navigation = use(NavigationContext);
  const itself = useRef<object>({}).current;
  const press = (event: GestureResponderEvent) => {
    const meaning = lasting ? undefined : props.accessibilityLabel;
    const isMeant = isMeantFor({ identity: lasting ?? itself, meaning }, event);
    // A slow phone hands the second tap to a screen that the first one has left already.
    const isInView = navigation?.isFocused() ?? true;
    if (!urgent && !(isMeant && isInView)) return;
    notePress();
    onPress?.(event);
  };
  return <PhonePressable {...props} onPress={onPress && press} />;
}
