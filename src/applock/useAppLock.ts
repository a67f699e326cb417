/*
 * Gives components the state of the app lock, whole or as one derived answer, all from a single
 * snapshot of the service.
 */
import { useSnapshot } from '@/frame/state/useSnapshot';
import { getAppLockService } from '@/services';
import { isBlocking } from './lockMachine';
import { lockHoldsSplash } from './splash';

export const useAppLockSnapshot = () => useSnapshot(getAppLockService());

export const useAppLockStatus = () => useAppLockSnapshot().status;

export const useAppUnlocked = () => !isBlocking(useAppLockStatus());

export const useAppLockHoldsSplash = () => lockHoldsSplash(useAppLockSnapshot());
