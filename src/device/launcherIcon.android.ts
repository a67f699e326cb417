/*
 * Hands reading and switching the launcher entry to the native LauncherIcon module. Without the
 * module both calls resolve to undefined.
 */
import { requireOptionalNativeModule } from 'expo';
import type { LauncherIcon, LauncherIconChoice } from './launcherIcon.contract';

/** In modules/launcher-icon. */
interface LauncherIconModule {
  getLauncherIcon(): Promise<unknown>;
  setLauncherIcon(choice: LauncherIconChoice): Promise<unknown>;
}

/**
 * Undefined means not looked up yet, null that the build has no such module; so the lookup runs
 * once.
 */
let found: LauncherIconModule | null | undefined;

function nativeModule() {
  if (found === undefined) found = requireOptionalNativeModule<LauncherIconModule>('LauncherIcon');
  return found;
}

export const launcherIcon = {
  isPresent: () => nativeModule() !== null,
  current: async () => nativeModule()?.getLauncherIcon(),
  change: async (choice) => nativeModule()?.setLauncherIcon(choice),
} satisfies LauncherIcon;
