/*
 * Shares one ConfigService through React context and keeps it fresh while mounted: the stored copy
 * is loaded first, then the server is asked, and asked again when the app comes to the foreground.
 * The hooks read the service's snapshot and its settled state by subscription, so components
 * follow both as they change.
 */
import { createContext, type ReactNode, useContext, useEffect, useState } from 'react';
import { getApiUrl } from '@/api/serverAddress';
import { once } from '@/frame/state/once';
import { onForeground } from '@/frame/state/onForeground';
import { useSnapshot } from '@/frame/state/useSnapshot';
import { sharedPublicCacheStore } from '@/frame/storage/keyValueStore';
import { ConfigService } from './ConfigService';
import type { ModuleKey } from './moduleKeys';
import type { RemoteConfig } from './remoteConfig';
import { getAppVersion, isOlderThan } from './version';

const ConfigContext = createContext<ConfigService | null>(null);

/** One for the whole start: the router may make the root layout anew, and nothing is unlearnt then. */
const getConfigService = once(
  () => new ConfigService({ store: sharedPublicCacheStore(), apiUrl: getApiUrl() }),
);

interface Props {
  children: ReactNode;
  service?: ConfigService;
}

export function ConfigProvider({ children, service: given }: Props) {
  // Chosen at the first render and kept; another `service` prop given later has no effect.
  const [service] = useState(() => given ?? getConfigService());

  useEffect(() => {
    let isMounted = true;
    const refresh = () => {
      // `init` may finish after unmounting, and must not start a request then. A failed refresh is
      // dropped, since the next foreground tries again.
      if (isMounted) service.refresh().catch(() => undefined);
    };
    // Refreshes after a failed `init` too, so an unreadable store doesn't keep the app from asking
    // the server.
    service.init().then(refresh, refresh);
    const unsubscribe = onForeground(refresh);
    return () => {
      isMounted = false;
      unsubscribe();
    };
  }, [service]);

  return <ConfigContext value={service}>{children}</ConfigContext>;
}

function useConfigService(accessor: string): ConfigService {
  const service = useContext(ConfigContext);
  // Names the hook that was called outside the provider.
  if (!service) throw new Error(`${accessor} wymaga ConfigProvider`);
  return service;
}

export function useRemoteConfig(): RemoteConfig {
  return useSnapshot(useConfigService('useRemoteConfig'));
}

/** Whether the configuration is final for this start of the app. */
export function useConfigSettled(): boolean {
  const service = useConfigService('useConfigSettled');
  // Both functions are passed on detached from the service, so they must work without it as
  // `this`.
  return useSnapshot({ getSnapshot: service.isSettled, subscribe: service.subscribe });
}

/** On right now, also by the configuration stored at an earlier start. */
export function useModuleEnabled(key: ModuleKey): boolean {
  return useRemoteConfig().modules[key];
}

/** On, and confirmed by this start's configuration. */
export function useModuleAvailable(key: ModuleKey): boolean {
  // Both hooks run before the `&&`: called inside it, the second would be skipped at times, and
  // React needs the same hooks at each render.
  const enabled = useModuleEnabled(key);
  const settled = useConfigSettled();
  return enabled && settled;
}

export function useVersionStatus(): { updateRequired: boolean; updateAvailable: boolean } {
  const { minAppVersion, latestAppVersion } = useRemoteConfig();
  // A version that can't be read is never older than another, so it raises neither flag.
  const installed = getAppVersion();
  return {
    updateRequired: isOlderThan(installed, minAppVersion),
    updateAvailable: isOlderThan(installed, latestAppVersion),
  };
}
