import { lockHoldsSplash } from '@/frame/shell/splash';
import { useSnapshot } from '@/frame/state/useSnapshot';
import { getAppLockService } from '@/services';

export const useAppLockSnapshot = () => useSnapshot(getAppLockService());

export const useAppLockStatus = () => useAppLockSnapshot().status;

export const useAppLockHoldsSplash = () => lockHoldsSplash(useAppLockSnapshot());
