/*
 * Stacks a visible label over whatever field is passed as children. The two aren't linked in code,
 * so a field without an accessibility label of its own would go unnamed in a screen reader.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { hiddenFromScreenReader } from '@/frame/kit/hiddenFromScreenReader';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { spacing } from '@/frame/kit/theme';
import { makeFormStyles } from './formStyles';

/** Shows the name above a field that tells its name to screen readers itself. */
export function LabelledField({ label, children }: { label: string; children: ReactNode }) {
  const styles = useThemedStyles(makeFormStyles);
  return (
    <View style={layout.field}>
      <Text {...hiddenFromScreenReader} style={styles.text}>
        {label}
      </Text>
      {children}
    </View>
  );
}

/**
 * Doesn't depend on the theme, so it is created once for the module.
 */
const layout = StyleSheet.create({ field: { gap: spacing.xs } });
