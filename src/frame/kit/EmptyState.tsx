import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { Illustration, type IllustrationVariant } from './Illustration';
import { useThemedStyles } from './ThemeProvider';
import { bodyText } from './textStyles';
import { spacing, type Theme } from './theme';

interface EmptyStateProps {
  variant: IllustrationVariant;
  text: string;
  /** What can be done about it. */
  children?: ReactNode;
}

/** Stands where a list would, and says that there is nothing in it. */
export function EmptyState({ variant, text, children }: EmptyStateProps) {
  const styles = useThemedStyles(makeStyles);
  return (
    <View>
      <Illustration variant={variant} />
      <View style={styles.words}>
        <Text style={styles.text}>{text}</Text>
        {children}
      </View>
    </View>
  );
}

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    words: { gap: spacing.lg },
    text: { ...bodyText(colors, fonts), textAlign: 'center' },
  });
