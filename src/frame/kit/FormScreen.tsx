import { type ReactNode, type Ref, useImperativeHandle, useRef } from 'react';
import {
  RefreshControl,
  ScrollView,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
} from 'react-native';
import { PageContext, usePage } from './reveal';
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
  const page = useRef<ScrollView>(null);
  useImperativeHandle<ScrollView | null, ScrollView | null>(ref, () => page.current);
  const { onScroll, value } = usePage(page);
  return (
    <ScrollView
      ref={page}
      onScroll={onScroll}
      // Phones leave out the last event of a scroll when they may leave out any.
      scrollEventThrottle={16}
      style={styles.screen}
      contentContainerStyle={[styles.content, contentStyle]}
      keyboardShouldPersistTaps="handled"
      refreshControl={
        refresh && (
          <RefreshControl refreshing={refresh.isRefreshing} onRefresh={refresh.pullToRefresh} />
        )
      }
    >
      <PageContext value={value}>{children}</PageContext>
    </ScrollView>
  );
}

const makeStyles = ({ colors }: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: colors.bg },
    content: { padding: spacing.lg, paddingBottom: spacing.xl, gap: spacing.lg },
  });
