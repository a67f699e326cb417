import { Cover } from '@/device/Cover';
import { useTheme } from '@/frame/kit/ThemeProvider';
import { pl } from '@/text/pl';
import { isBlocking } from '../lockMachine';
import { lockHoldsSplash, splashShown } from '../splash';
import { useAppLockSnapshot } from '../useAppLock';
import { AppLockScreen } from './AppLockScreen';

/** Covers the app while it is locked, and for as long as nobody knows whether it is. */
export function AppLockOverlay() {
  const snapshot = useAppLockSnapshot();
  const { colors } = useTheme();
  if (!isBlocking(snapshot.status)) return null;
  const isUnderSplash = lockHoldsSplash(snapshot) && splashShown();
  return (
    <Cover title={pl.appLock.title} color={colors.bg}>
      {!isUnderSplash && <AppLockScreen />}
    </Cover>
  );
}
