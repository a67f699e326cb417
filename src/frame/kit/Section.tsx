/*
 * Stacks a heading and the children of one part with even gaps between them.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { spacing } from '@/frame/kit/theme';
import { makeFormStyles } from './formStyles';

/** One part of a longer account screen, under its heading. */
export function Section({ title, children }: { title: string; children: ReactNode }) {
  const styles = useThemedStyles(makeFormStyles);
  return (
    <View style={layout.section}>
      <Text role="heading" style={styles.heading}>
        {title}
      </Text>
      {children}
    </View>
  );
}

/**
 * Holds no colours or fonts, so it is made once here instead of per theme; the heading's look
 * comes from the shared form styles.
 */
const layout = StyleSheet.create({ section: { gap: spacing.md } });
