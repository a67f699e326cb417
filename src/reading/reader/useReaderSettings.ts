/*
 * Gives a component the current reader settings with their service, and calls the service's `init`
 * after mounting.
 */
import { useEffect } from 'react';
import { useSnapshot } from '@/frame/state/useSnapshot';
import { getReaderSettings } from '@/services';

export function useReaderSettings() {
  const service = getReaderSettings();
  const { settings } = useSnapshot(service);
  useEffect(() => {
    service.init();
  }, [service]);
  return { settings, service };
}
