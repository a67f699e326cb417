/*
 * Turns the remote config into one flag per kind of push message, so that callers need not know
 * which modules a kind depends on.
 */
import { useConfigSettled, useRemoteConfig } from '@/frame/config/ConfigProvider';
import type { ModuleKey } from '@/frame/config/moduleKeys';

/** Which push messages the server offers at all. */
export function usePushAvailable() {
  const { modules } = useRemoteConfig();
  const isSettled = useConfigSettled();
  // Called without keys it asks for just the settled config and modules.push, since every() holds
  // for an empty list.
  const areOn = (...keys: ModuleKey[]) =>
    isSettled && modules.push && keys.every((key) => modules[key]);
  return {
    push: areOn(),
    accounts: areOn('accounts'),
    meetings: areOn('meetings', 'meetings_push'),
    needTalk: areOn('accounts', 'presence', 'need_talk_push'),
    announcement: areOn('accounts', 'announcements', 'announcements_push'),
    sponsor: areOn('accounts', 'sponsorship', 'sponsor_push'),
  };
}
