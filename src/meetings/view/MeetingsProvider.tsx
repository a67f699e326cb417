/*
 * Holds one meetings service for the screens below and runs it according to the feature's flag.
 * Components reach it through `useMeetingsData`, which adds the service's current state and
 * whether the feature is on.
 */
import { createContext, type ReactNode, useContext, useState } from 'react';
import { getApiUrl } from '@/api/serverAddress';
import { useModuleEnabled } from '@/frame/config/ConfigProvider';
import { useSnapshot } from '@/frame/state/useSnapshot';
import { sharedPublicCacheStore } from '@/frame/storage/keyValueStore';
import { useRunWhileOn } from '@/frame/storage/publicSet/useRunWhileOn';
import { MeetingsService } from '../publicSet/MeetingsService';

/**
 * Kept outside the component so that the hook receives the same array on every render.
 */
const FLAGS = ['meetings'] as const;

const MeetingsContext = createContext<MeetingsService | null>(null);

const createDefaultMeetingsService = () =>
  new MeetingsService({ store: sharedPublicCacheStore(), apiUrl: getApiUrl() });

interface Props {
  children: ReactNode;
  service?: MeetingsService;
}

/** Keeps the directory fresh for as long as the feature is on. */
export function MeetingsProvider({ children, service: given }: Props) {
  // The initializer runs once per mounted provider, so a different `service` passed later has no
  // effect.
  const [service] = useState(() => given ?? createDefaultMeetingsService());
  useRunWhileOn(service, FLAGS);
  return <MeetingsContext value={service}>{children}</MeetingsContext>;
}

function useMeetingsService(): MeetingsService {
  const service = useContext(MeetingsContext);
  // The context is null without a provider, so a misplaced component fails here and not later on a
  // missing service.
  if (!service) throw new Error('useMeetingsService wymaga MeetingsProvider');
  return service;
}

export function useMeetingsData() {
  const service = useMeetingsService();
  const enabled = useModuleEnabled('meetings');
  return { enabled, state: useSnapshot(service), service };
}
