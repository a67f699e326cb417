import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { Text } from '@/device/text';
import type { Message } from './message';
import { useThemedStyles } from './ThemeProvider';
import { fontSizes, type Theme } from './theme';

interface LiveMessageProps {
  /** Null when there is nothing to say, so that `{...message}` serves with and without one. */
  text?: string | null;
  kind?: Message['kind'] | 'warning';
  /** Interrupts the screen reader. */
  assertive?: boolean;
  /** Shown, but not announced. */
  silent?: boolean;
  style?: StyleProp<TextStyle>;
}

/** A status line that screen readers announce when it appears or changes. */
export function LiveMessage({
  text,
  kind = 'error',
  assertive = false,
  silent = false,
  style,
}: LiveMessageProps) {
  const styles = useThemedStyles(makeStyles);
  if (!text) return null;

  const urgency = assertive ? 'assertive' : 'polite';
  return (
    <Text
      role={kind === 'error' ? 'alert' : undefined}
      accessibilityLiveRegion={silent ? 'none' : urgency}
      style={[styles.message, styles[kind], style]}
    >
      {text}
    </Text>
  );
}

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    message: { ...fonts.semibold, fontSize: fontSizes.body },
    error: { color: colors.danger },
    info: { color: colors.text },
    success: { color: colors.success },
    warning: { color: colors.warning },
  });
