/*
 * Puts the app together: the background runtimes, the status bar, the screens and the app lock.
 * While the lock blocks, the screens stay mounted but are hidden from screen readers. The notice
 * and the overlay stand outside the hidden view, so that they aren't hidden along with it.
 */
import { StatusBar, StyleSheet, View } from 'react-native';
import { AppLockNotice } from '@/applock/AppLockNotice';
import { AppLockRuntime } from '@/applock/AppLockRuntime';
import { isBlocking } from '@/applock/lockMachine';
import { AppLockOverlay } from '@/applock/lockScreen/AppLockOverlay';
import { useAppLockStatus } from '@/applock/useAppLock';
import { RemindersRuntime } from '@/reminders/RemindersRuntime';
import { hiddenFromScreenReader } from '../kit/hiddenFromScreenReader';
import { useTheme } from '../kit/ThemeProvider';
import { AccountRuntime } from './AccountRuntime';
import { AppStack } from './AppStack';

/**
 * The runtimes render nothing; their order is the order in which their handlers run whenever the
 * app comes back to the foreground.
 */
export function ThemedStack() {
  const { mode } = useTheme();
  // When this is false, spreading it into the view below adds no props.
  const isLocked = isBlocking(useAppLockStatus());
  return (
    <>
      <AppLockRuntime />
      <RemindersRuntime />
      <AccountRuntime />
      <StatusBar barStyle={mode === 'dark' ? 'light-content' : 'dark-content'} />
      <View role="main" {...(isLocked && hiddenFromScreenReader)} style={styles.root}>
        <AppStack />
      </View>
      <AppLockNotice />
      <AppLockOverlay />
    </>
  );
}

const styles = StyleSheet.create({ root: { flex: 1 } });
