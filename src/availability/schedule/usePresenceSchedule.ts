/*
 * Finds the signed-in member's own presence reminder among the loaded reminders, and tells whether
 * scheduling can be offered at all.
 */
import { useAccount } from '@/account/useAccount';
import type { ReminderDef } from '@/reminders/records/reminderDef';
import { useReminders } from '@/reminders/useReminders';
import {
  usePresenceScheduleAvailable,
  useRemindersAvailable,
} from '@/reminders/useRemindersAvailable';

export function useScheduleAvailable(): boolean {
  // Called on its own line, because behind `&&` the hook would be skipped in some renders, which
  // React forbids.
  const hasReminders = useRemindersAvailable();
  return usePresenceScheduleAvailable() && hasReminders;
}

/** The signed-in member's one reminder to be available. */
export function usePresenceSchedule() {
  const { snapshot, error, refresh } = useReminders();
  const { service } = useAccount();
  const accountId = service.currentAccountId();
  const def = snapshot?.defs.find((other) => isOf(other, accountId)) ?? null;
  // `def` is null while loading as well as when there is none; `isLoaded` tells these apart.
  return { def, accountId, isLoaded: snapshot !== null, hasFailed: error, refresh };
}

const isOf = ({ kind, presence }: ReminderDef, accountId: string | null) =>
  kind === 'presence' && accountId !== null && presence?.accountId === accountId;
