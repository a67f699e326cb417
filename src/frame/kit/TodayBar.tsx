/*
 * Shows one line of information as a framed bar that can be pressed as a whole. Screen readers
 * hear the same text as the label, then the hint about where it leads.
 */
import { StyleSheet } from 'react-native';
import { Text } from '@/device/text';
import { cardFrame } from './frames';
import { Pressable } from './Pressable';
import { useThemedStyles, useTouch } from './ThemeProvider';
import { strongText } from './textStyles';
import { spacing, type Theme, touchTarget } from './theme';

interface TodayBarProps {
  text: string;
  /** Where it leads, for screen readers. */
  hint: string;
  onPress: () => void;
}

/** One thing to know today, which leads to where it can be changed. */
export function TodayBar({ text, hint, onPress }: TodayBarProps) {
  const styles = useThemedStyles(makeStyles);
  const touch = useTouch();
  return (
    <Pressable
      role="link"
      accessibilityLabel={text}
      accessibilityHint={hint}
      onPress={onPress}
      {...touch(styles.bar)}
    >
      <Text style={styles.text}>{text}</Text>
    </Pressable>
  );
}

/**
 * A least height rather than a fixed one, so the bar grows with long or enlarged text. The frame
 * is spread last, so its keys would win over those above.
 */
const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    bar: {
      minHeight: touchTarget,
      padding: spacing.lg,
      justifyContent: 'center',
      ...cardFrame(colors),
    },
    text: strongText(colors, fonts),
  });
