/*
 * Moderation needs the accounts module too; both hooks run before the `&&`, which could otherwise
 * skip one.
 */
import { useModuleAvailable } from '@/frame/config/ConfigProvider';

export function useModerationAvailable(): boolean {
  const accounts = useModuleAvailable('accounts');
  const moderation = useModuleAvailable('moderation');
  return accounts && moderation;
}
