import { useEffect } from 'react';
import { useRemoteConfig } from '@/frame/config/ConfigProvider';
import type { ModuleKey } from '@/frame/config/moduleKeys';
import { onForeground } from '@/frame/state/onForeground';

interface PublicDataService {
  setEnabled(enabled: boolean): void;
  init(): Promise<unknown>;
  refresh(): Promise<unknown>;
  /** Left out where the cached copy stays whatever happens. */
  clearStorage?(): Promise<unknown>;
}

/** Runs a service of published data while all its flags are on. */
export function useRunWhileOn(service: PublicDataService, flags: readonly ModuleKey[]) {
  const { modules, explicitModules } = useRemoteConfig();
  const enabled = flags.every((flag) => modules[flag]);
  const isSwitchedOff = flags.some((flag) => explicitModules.includes(flag) && !modules[flag]);

  useEffect(() => {
    service.setEnabled(enabled);
    if (!enabled) {
      // A flag that the server left out only hides the data; its cached copy stays.
      if (isSwitchedOff) service.clearStorage?.().catch(() => undefined);
      return;
    }
    let isCurrent = true;
    const refresh = () => {
      if (isCurrent) service.refresh().catch(() => undefined);
    };
    service.init().then(refresh, refresh);
    const unsubscribe = onForeground(refresh);
    return () => {
      isCurrent = false;
      unsubscribe();
    };
  }, [service, enabled, isSwitchedOff]);
}
