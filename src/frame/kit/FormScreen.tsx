import type { ReactNode, Ref } from 'react';
import { ScrollView, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useThemedStyles } from './ThemeProvider';
import { spacing, type Theme } from './theme';

interface FormScreenProps {
  ref?: Ref<ScrollView>;
  /** For a screen whose content stands otherwise than one below the other with room between. */
  contentStyle?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** The scrolling page under most screens; its buttons answer while the keyboard is open. */
export function FormScreen({ ref, contentStyle, children }: FormScreenProps) {
  const styles = useThemedStyles(makeStyles);
  return (
    <ScrollView
      ref={ref}
      style={styles.screen}
      contentContainerStyle={[styles.content, contentStyle]}
      keyboardShouldPersistTaps="handled"
    >
      {children}
    </ScrollView>
  );
}

const makeStyles = ({ colors }: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: colors.bg },
    content: { padding: spacing.lg, paddingBottom: spacing.xl, gap: spacing.lg },
  });
