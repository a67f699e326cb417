import { lockHoldsSplash } from '@/frame/shell/splash';
import { useSnapshot } from '@/frame/state/useSnapshot';
import { getAppLockService } from '@/services';
import { isBlocking } from './lockMachine';

export const useAppLockSnapshot = () => useSnapshot(getAppLockService());

export const useAppLockStatus = () => useAppLockSnapshot().status;

export const useAppUnlocked = () => !isBlocking(useAppLockStatus());

export const useAppLockHoldsSplash = () => lockHoldsSplash(useAppLockSnapshot());
