/*
 * Puts its children into a scroll view that fills the screen, so a long message or large text
 * stays reachable.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useThemedStyles } from './ThemeProvider';
import { spacing, type Theme } from './theme';

/** Holds a message that takes the place of a whole screen. */
export function ScreenMessage({ children }: { children: ReactNode }) {
  const styles = useThemedStyles(makeStyles);
  return (
    <ScrollView style={styles.screen} contentContainerStyle={styles.content}>
      {children}
    </ScrollView>
  );
}

/**
 * `flex-start` keeps children at their own width; by default a button would stretch across the
 * screen.
 */
const makeStyles = ({ colors }: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: colors.bg },
    content: { padding: spacing.xl, gap: spacing.lg, alignItems: 'flex-start' },
  });
