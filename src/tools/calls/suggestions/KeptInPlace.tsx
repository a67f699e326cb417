import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { hiddenFromScreenReader } from '@/frame/kit/hiddenFromScreenReader';
import { spacing } from '@/frame/kit/theme';

/** What is out of sight keeps its state: a number that was shown is there again afterwards. */
export function KeptInPlace({ isShown, children }: { isShown: boolean; children: ReactNode }) {
  return (
    <View
      style={[styles.content, !isShown && styles.away]}
      {...(!isShown && hiddenFromScreenReader)}
    >
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ content: { gap: spacing.md }, away: { display: 'none' } });
