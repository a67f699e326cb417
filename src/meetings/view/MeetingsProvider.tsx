import { createContext, type ReactNode, useContext, useEffect, useState } from 'react';
import { getApiUrl } from '@/api/serverAddress';
import { useModuleEnabled } from '@/frame/config/ConfigProvider';
import { onForeground } from '@/frame/state/onForeground';
import { useSnapshot } from '@/frame/state/useSnapshot';
import { sharedPublicCacheStore } from '@/frame/storage/keyValueStore';
import { MeetingsService } from '../publicSet/MeetingsService';

const MeetingsContext = createContext<MeetingsService | null>(null);

const createDefaultMeetingsService = () =>
  new MeetingsService({ store: sharedPublicCacheStore(), apiUrl: getApiUrl() });

interface Props {
  children: ReactNode;
  service?: MeetingsService;
}

/** Keeps the directory fresh for as long as the feature is on. */
export function MeetingsProvider({ children, service: given }: Props) {
  const [service] = useState(() => given ?? createDefaultMeetingsService());
  const enabled = useModuleEnabled('meetings');

  useEffect(() => {
    service.setEnabled(enabled);
    if (!enabled) return;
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
  }, [service, enabled]);

  return <MeetingsContext value={service}>{children}</MeetingsContext>;
}

export function useMeetingsService(): MeetingsService {
  const service = useContext(MeetingsContext);
  if (!service) throw new Error('useMeetingsService wymaga MeetingsProvider');
  return service;
}

export function useMeetingsData() {
  const service = useMeetingsService();
  const enabled = useModuleEnabled('meetings');
  return { enabled, state: useSnapshot(service), service };
}
