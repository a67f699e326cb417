import { createContext, type ReactNode, useContext, useEffect, useState } from 'react';
import { useRemoteConfig } from '@/frame/config/ConfigProvider';
import type { ModuleKey } from '@/frame/config/moduleKeys';
import { onForeground } from '@/frame/state/onForeground';
import { type Observable, useSnapshot } from '@/frame/state/useSnapshot';
import { IDLE_STATE, type PublicSetService, type PublicSetState } from './PublicSetService';

const NO_SERVICE: Observable<PublicSetState<never>> = {
  getSnapshot: () => IDLE_STATE,
  subscribe: () => () => undefined,
};

/**
 * A provider that runs the service while every flag is on, the hook that reads its set, and the one
 * that hands out the service itself.
 */
export function makePublicSetProvider<PublicSet>(
  flags: readonly ModuleKey[],
  createService: () => PublicSetService<PublicSet>,
) {
  const ServiceContext = createContext<PublicSetService<PublicSet> | null>(null);

  interface Props {
    children: ReactNode;
    service?: PublicSetService<PublicSet>;
  }

  // biome-ignore lint/correctness/noComponentHookFactories: made once a feature, as its module loads
  function Provider({ children, service: given }: Props) {
    const [service] = useState(() => given ?? createService());
    const { modules, explicitModules } = useRemoteConfig();
    const enabled = flags.every((flag) => modules[flag]);
    const isSwitchedOff = flags.some((flag) => explicitModules.includes(flag) && !modules[flag]);

    useEffect(() => {
      service.setEnabled(enabled);
      if (!enabled) {
        // A flag that the server left out only hides the data; its cached copy stays.
        if (isSwitchedOff) service.clearStorage().catch(() => undefined);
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

    return <ServiceContext value={service}>{children}</ServiceContext>;
  }

  // biome-ignore lint/correctness/noComponentHookFactories: made once a feature, as its module loads
  function useSet() {
    const { modules } = useRemoteConfig();
    const enabled = flags.every((flag) => modules[flag]);
    const state = useSnapshot(useContext(ServiceContext) ?? NO_SERVICE);
    return { enabled, state, set: enabled && state.stored ? state.stored.set : null };
  }

  // biome-ignore lint/correctness/noComponentHookFactories: made once a feature, as its module loads
  const useService = () => useContext(ServiceContext);

  return { Provider, useSet, useService };
}
