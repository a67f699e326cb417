import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { cardFrame } from './frames';
import { useThemedStyles } from './ThemeProvider';
import { fontSizes, spacing, type Theme } from './theme';

interface TodayCardProps {
  title: string;
  /** What screen readers say in its place. */
  titleA11y?: string;
  /** Screen readers announce the title when it changes. */
  isLive?: boolean;
  children: ReactNode;
}

/** One thing that the member may want to see or do today. */
export function TodayCard({ title, titleA11y, isLive, children }: TodayCardProps) {
  const styles = useThemedStyles(makeStyles);
  return (
    <View style={styles.card}>
      <Text
        role="heading"
        accessibilityLabel={titleA11y}
        accessibilityLiveRegion={isLive ? 'polite' : 'none'}
        style={styles.title}
      >
        {title}
      </Text>
      {children}
    </View>
  );
}

/** Short buttons stand side by side while there is room. */
export const cardButtons = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
}).row;

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    card: { padding: spacing.lg, gap: spacing.md, ...cardFrame(colors) },
    title: { ...fonts.semibold, fontSize: fontSizes.body + 2, color: colors.text },
  });
