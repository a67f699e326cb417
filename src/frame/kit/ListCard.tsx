/*
 * Frames its children as one card and draws a line above each row but the first.
 */
import { Children, isValidElement, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { cardFrame } from './frames';
import { useThemedStyles } from './ThemeProvider';
import { spacing, type Theme } from './theme';

/** Rows that belong together, with a fine line between them. */
export function ListCard({ children }: { children: ReactNode }) {
  const styles = useThemedStyles(makeStyles);
  // `toArray` drops null and false and gives each child a key, which the wrapping View takes over.
  // The filter also drops bare strings, which can't stand in a View. So if the first of three
  // children is false, the second becomes index 0 and has no line above it.
  const rows = Children.toArray(children).filter(isValidElement);
  return (
    <View style={styles.card}>
      {rows.map((row, index) => (
        <View key={row.key} style={index > 0 && styles.line}>
          {row}
        </View>
      ))}
    </View>
  );
}

const makeStyles = ({ colors }: Theme) =>
  StyleSheet.create({
    card: {
      paddingHorizontal: spacing.lg,
      paddingVertical: spacing.xs,
      ...cardFrame(colors),
    },
    line: { borderTopWidth: 1, borderTopColor: colors.border },
  });
