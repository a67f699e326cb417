/*
 * Shows a warning text on a tinted card, with an optional heading above and the caller's remedies
 * below. The text is a polite live region, so a change of it is read out without interrupting
 * speech; the heading isn't part of that region.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { useThemedStyles } from './ThemeProvider';
import { bodyText } from './textStyles';
import { fontSizes, radius, spacing, type Theme } from './theme';

interface WarningCardProps {
  /**
   * Without it the heading is left out, so no empty line or gap remains.
   */
  title?: string;
  text: string;
  /** What the member can do about it. */
  children?: ReactNode;
}

/** Something is not as the member thinks, and they can mend it. */
export function WarningCard({ title, text, children }: WarningCardProps) {
  const styles = useThemedStyles(makeStyles);
  return (
    <View style={styles.card}>
      {title && (
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
      )}
      <Text accessibilityLiveRegion="polite" style={styles.text}>
        {text}
      </Text>
      {children}
    </View>
  );
}

/**
 * Title and text share the warning colour; in `text` it must follow the spread to win over the
 * body colour.
 */
const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    card: {
      padding: spacing.lg,
      gap: spacing.md,
      borderRadius: radius.card,
      backgroundColor: colors.warningBackground,
    },
    title: { ...fonts.semibold, fontSize: fontSizes.body, color: colors.warning },
    text: { ...bodyText(colors, fonts), color: colors.warning },
  });
