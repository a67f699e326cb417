/*
 * Draws text that acts as a link and carries its own press tint. A press goes through the counted
 * handler before it reaches the caller, and the label is handed to that handler as well as to the
 * screen reader.
 */
import { type ReactNode, useState } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import { Text } from '@/device/text';
import { useTheme } from './ThemeProvider';
import { useCountedPress } from './useCountedPress';

interface LinkTextProps {
  children: ReactNode;
  onPress: () => void;
  accessibilityLabel?: string;
  style?: StyleProp<TextStyle>;
}

/** A link that can stand inside a longer text. */
export function LinkText({ children, onPress, accessibilityLabel, style }: LinkTextProps) {
  const { colors } = useTheme();
  const press = useCountedPress(onPress, { accessibilityLabel });
  // Text gives its style no pressed state as Pressable does, so touch down and touch up are
  // followed here.
  const [isPressed, setPressed] = useState(false);
  return (
    <Text
      role="link"
      accessibilityLabel={accessibilityLabel}
      onPress={press}
      onPressIn={() => setPressed(true)}
      onPressOut={() => setPressed(false)}
      suppressHighlighting
      style={[style, isPressed && { backgroundColor: colors.pressedOverlay }]}
    >
      {children}
    </Text>
  );
}
