/*
 * Gives a component a check for which reminders to show, built at each render from the feature
 * flags and the current account. A reminder without a kind passes at once.
 */
import { useAccount } from '@/account/useAccount';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import type { ReminderDef, ReminderKind } from '@/reminders/records/reminderDef';
import { usePresenceScheduleAvailable } from '@/reminders/useRemindersAvailable';

/** Whether a reminder belongs to a feature that is on, and to whoever is signed in. */
export function useIsReminderShown(): (def: ReminderDef) => boolean {
  const { service } = useAccount();
  const accountId = service.currentAccountId();
  const isFeatureOn: Record<ReminderKind, boolean> = {
    gratitude: useModuleAvailable('gratitude'),
    reading: useModuleAvailable('readings'),
    presence: usePresenceScheduleAvailable(),
  };
  return ({ kind, presence }) => {
    if (!kind) return true;
    // A presence reminder made under another account stays hidden even while its features are on.
    const isOwn = kind !== 'presence' || presence?.accountId === accountId;
    return isOwn && isFeatureOn[kind];
  };
}
