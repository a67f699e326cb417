import { useContext, useEffect, useRef } from 'react';
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { Text } from '@/device/text';
import type { TextRef } from '@/device/text.contract';
import type { Message } from './message';
import { PageContext } from './reveal';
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

/**
 * A status line that screen readers announce when it appears or changes. As the answer to a press it
 * also comes into view, however far from the button it stands.
 */
export function LiveMessage({
  text,
  kind = 'error',
  assertive = false,
  silent = false,
  style,
}: LiveMessageProps) {
  const styles = useThemedStyles(makeStyles);
  const { revealAnswer } = useContext(PageContext);
  const line = useRef<TextRef>(null);
  useEffect(() => {
    if (text && kind !== 'progress' && line.current) revealAnswer(line.current);
  }, [text, kind, revealAnswer]);
  if (!text) return null;

  const urgency = assertive ? 'assertive' : 'polite';
  return (
    <Text
      ref={line}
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
    progress: { color: colors.text },
    success: { color: colors.success },
    warning: { color: colors.warning },
  });
