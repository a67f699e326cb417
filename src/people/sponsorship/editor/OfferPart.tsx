/*
 * Lays out one part of a form: its label, a hint if there is one, and below them the inputs passed
 * in as children, with an even gap between them. It keeps no state.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { spacing } from '@/frame/kit/theme';

interface OfferPartProps {
  label: string;
  hint?: string;
  children: ReactNode;
}

/** One question of the form, with what answers it. */
export function OfferPart({ label, hint, children }: OfferPartProps) {
  const styles = useThemedStyles(makeFormStyles);
  return (
    <View style={layout.part}>
      <Text style={styles.text}>{label}</Text>
      {hint && <Text style={styles.small}>{hint}</Text>}
      {children}
    </View>
  );
}

const layout = StyleSheet.create({ part: { gap: spacing.sm } });
