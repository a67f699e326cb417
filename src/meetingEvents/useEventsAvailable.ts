/*
 * Events need both modules; joining the hook calls directly would skip one.
 */
import { useModuleAvailable } from '@/frame/config/ConfigProvider';

export function useEventsAvailable(): boolean {
  const meetings = useModuleAvailable('meetings');
  const events = useModuleAvailable('meeting_events');
  return meetings && events;
}
