import { KeyboardAvoidingView, StatusBar, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AccountRuntime } from '@/account/AccountRuntime';
import { AppLockNotice } from '@/applock/AppLockNotice';
import { AppLockRuntime } from '@/applock/AppLockRuntime';
import { AppLockOverlay } from '@/applock/lockScreen/AppLockOverlay';
import { useAppUnlocked } from '@/applock/useAppLock';
import { AutoStatusRuntime } from '@/availability/auto/AutoStatusRuntime';
import { ClearingNotice } from '@/clearing/ClearingNotice';
import { hiddenFromScreenReader } from '@/frame/kit/hiddenFromScreenReader';
import { useTheme } from '@/frame/kit/ThemeProvider';
import { AvatarsRuntime } from '@/people/avatars/AvatarsRuntime';
import { PushRuntime } from '@/push/PushRuntime';
import { RemindersRuntime } from '@/reminders/RemindersRuntime';
import { CallsRuntime } from '@/tools/calls/CallsRuntime';
import { AppStack } from './AppStack';

/**
 * The runtimes render nothing; their order is the order in which their handlers run whenever the
 * app comes back to the foreground.
 */
export function ThemedStack() {
  const { mode } = useTheme();
  const { bottom } = useSafeAreaInsets();
  const isLocked = !useAppUnlocked();
  return (
    <>
      <AppLockRuntime />
      <RemindersRuntime />
      <PushRuntime />
      <CallsRuntime />
      <AccountRuntime />
      <AutoStatusRuntime />
      <AvatarsRuntime />
      <StatusBar barStyle={mode === 'dark' ? 'light-content' : 'dark-content'} />
      <KeyboardAvoidingView
        role="main"
        {...(isLocked && hiddenFromScreenReader)}
        // Else Android would take all screens out and put them back at each locking.
        collapsable={false}
        style={styles.root}
        behavior="padding"
        // The keyboard covers the phone's navigation bar, above which every screen ends already.
        keyboardVerticalOffset={-bottom}
      >
        <AppStack />
      </KeyboardAvoidingView>
      <AppLockNotice />
      <ClearingNotice />
      <AppLockOverlay />
    </>
  );
}

const styles = StyleSheet.create({ root: { flex: 1 } });
