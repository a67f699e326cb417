/*
 * Gives a component the 'readings' switch, the readings service and a snapshot of that service
 * together.
 */
import { useModuleEnabled } from '@/frame/config/ConfigProvider';
import { useSnapshot } from '@/frame/state/useSnapshot';
import { getReadingsService } from '@/services';

export function useReadingsData() {
  const service = getReadingsService();
  return { enabled: useModuleEnabled('readings'), state: useSnapshot(service), service };
}
