import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { Pressable } from '@/frame/kit/Pressable';
import { useThemedStyles, useTouch } from '@/frame/kit/ThemeProvider';
import { radius, spacing, type Theme } from '@/frame/kit/theme';
import { getAppLockService } from '@/services';
import { pl } from '@/text/pl';
import { useAppLockSnapshot } from './useAppLock';

const NOTICE_MS = 8000;

const dismiss = () => getAppLockService().dismissNotice();

/** Says for a moment that a forgotten code was reset. */
export function AppLockNotice() {
  const { notice, status } = useAppLockSnapshot();
  const isShown = notice === 'resetDone' && status === 'disabled';
  const styles = useThemedStyles(makeStyles);
  const touch = useTouch();

  useEffect(() => {
    if (!isShown) return;
    const timer = setTimeout(dismiss, NOTICE_MS);
    return () => clearTimeout(timer);
  }, [isShown]);

  if (!isShown) return null;
  return (
    <View style={styles.place}>
      <Pressable
        {...touch(styles.box)}
        role="button"
        accessibilityLabel={pl.appLock.resetDone}
        accessibilityHint={pl.appLock.dismissNotice}
        onPress={dismiss}
      >
        <LiveMessage kind="success" text={pl.appLock.resetDone} style={styles.text} />
      </Pressable>
    </View>
  );
}

const makeStyles = ({ colors }: Theme) =>
  StyleSheet.create({
    place: {
      ...StyleSheet.absoluteFill,
      justifyContent: 'flex-end',
      alignItems: 'center',
      paddingHorizontal: spacing.lg,
      paddingBottom: spacing.xl * 3,
      pointerEvents: 'box-none',
    },
    box: {
      padding: spacing.lg,
      borderWidth: 1,
      borderColor: colors.borderStrong,
      borderRadius: radius.card,
      backgroundColor: colors.surface,
    },
    text: { textAlign: 'center' },
  });
