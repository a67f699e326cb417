import type { ReactNode, Ref } from 'react';
import {
  RefreshControl,
  ScrollView,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
} from 'react-native';
import { useThemedStyles } from './ThemeProvider';
import { spacing, type Theme } from './theme';

interface FormScreenProps {
  ref?: Ref<ScrollView>;
  /** For a screen whose content stands otherwise than one below the other with room between. */
  contentStyle?: StyleProp<ViewStyle>;
  /** For a page that can be pulled down to load anew. */
  refresh?: { isRefreshing: boolean; pullToRefresh: () => void };
  children: ReactNode;
}

/** The scrolling page under most screens; its buttons answer while the keyboard is open. */
export function FormScreen({ ref, contentStyle, refresh, children }: FormScreenProps) {
  const styles = useThemedStyles(makeStyles);
  return (
    <ScrollView
      ref={ref}
      style={styles.screen}
      contentContainerStyle={[styles.content, contentStyle]}
      keyboardShouldPersistTaps="handled"
      refreshControl={
        refresh && (
          <RefreshControl refreshing={refresh.isRefreshing} onRefresh={refresh.pullToRefresh} />
        )
      }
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
