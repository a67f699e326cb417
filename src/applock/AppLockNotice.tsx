/*
 * Shows a pressable live message while the lock's snapshot carries the notice 'resetDone' and the
 * lock is off. A press and a timer of 8000 ms end in the same `dismiss`, which clears the notice
 * in the service; the next snapshot then renders nothing.
 */
import { useEffect } from 'react';
import { View } from 'react-native';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { makeNoticeStyles } from '@/frame/kit/noticeStyles';
import { Pressable } from '@/frame/kit/Pressable';
import { useThemedStyles, useTouch } from '@/frame/kit/ThemeProvider';
import { getAppLockService } from '@/services';
import { pl } from '@/text/pl';
import { useAppLockSnapshot } from './useAppLock';

const NOTICE_MS = 8000;

const dismiss = () => getAppLockService().dismissNotice();

/** Says for a moment that a forgotten code was reset. */
export function AppLockNotice() {
  const { notice, status } = useAppLockSnapshot();
  const isShown = notice === 'resetDone' && status === 'disabled';
  const styles = useThemedStyles(makeNoticeStyles);
  const touch = useTouch();

  useEffect(() => {
    if (!isShown) return;
    const timer = setTimeout(dismiss, NOTICE_MS);
    // A press, or a lock switched on again within the eight seconds, clears the timer too, so it
    // cannot cut short a notice that comes later.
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
