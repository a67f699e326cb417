import { createContext, type ReactNode, useContext, useState } from 'react';
import { useRemoteConfig } from '@/frame/config/ConfigProvider';
import type { ModuleKey } from '@/frame/config/moduleKeys';
import { type Observable, useSnapshot } from '@/frame/state/useSnapshot';
import { IDLE_STATE, type PublicSetService, type PublicSetState } from './PublicSetService';
import { useRunWhileOn } from './useRunWhileOn';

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
    useRunWhileOn(service, flags);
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
