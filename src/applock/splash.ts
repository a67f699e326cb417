import { splash } from '@/device/splash';
import type { AppLockSnapshot } from './AppLockService';

let shown = true;

/** The cover of the app lock waits for this, so that it never flashes under the splash screen. */
export function splashShown(): boolean {
  return shown;
}

export function hideSplashScreen() {
  shown = false;
  splash.hide();
}

/** Until the app knows whether it is locked; not for ever, so that a slow phone can say so. */
export function lockHoldsSplash({ status, slow }: Pick<AppLockSnapshot, 'status' | 'slow'>) {
  return status === 'loading' && !slow;
}
