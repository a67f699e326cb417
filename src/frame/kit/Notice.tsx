/*
 * Shows a text in warning colours on a tinted box, with whatever the caller passes, such as a
 * button, below it. It has no title and sets no live region, so its appearing isn't announced by
 * itself.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { useThemedStyles } from './ThemeProvider';
import { bodyText } from './textStyles';
import { radius, spacing, type Theme } from './theme';

interface NoticeProps {
  text: string;
  /** What the member can do about it. */
  children?: ReactNode;
}

/** Something to know before going on. */
export function Notice({ text, children }: NoticeProps) {
  const styles = useThemedStyles(makeStyles);
  return (
    <View style={styles.notice}>
      <Text style={styles.text}>{text}</Text>
      {children}
    </View>
  );
}

/**
 * The colour stands after the spread of `bodyText`, or a colour from there would win.
 */
const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    notice: {
      padding: spacing.lg,
      gap: spacing.md,
      borderRadius: radius.card,
      backgroundColor: colors.warningBackground,
    },
    text: { ...bodyText(colors, fonts), color: colors.warning },
  });
