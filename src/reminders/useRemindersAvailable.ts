import { useModuleAvailable } from '@/frame/config/ConfigProvider';

export const useRemindersAvailable = (): boolean => useModuleAvailable('reminders');

/** Whether members can have a reminder to be available to others. */
export function usePresenceScheduleAvailable(): boolean {
  const accounts = useModuleAvailable('accounts');
  const presence = useModuleAvailable('presence');
  const schedule = useModuleAvailable('presence_schedule');
  return accounts && presence && schedule;
}
