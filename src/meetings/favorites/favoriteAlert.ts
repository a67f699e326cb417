import type { NotificationPermission } from '@/device/notifications.contract';
import type { FavoriteResult } from '@/reminders/engine/results';
import { MAX_FAVORITES } from '@/reminders/records/favoriteMeeting';
import type { ReminderLead } from '@/reminders/records/reminderLead';
import { pl } from '@/text/pl';

const texts = pl.meetings.favorites;

/** What decides whether the reminder of a newly added meeting will be heard. */
interface Hearing {
  areRemindersOn: boolean;
  permission: NotificationPermission;
  hasPassed: (lead: ReminderLead) => boolean;
}

/** Why a change was not saved. */
export function refusalText(reason: Extract<FavoriteResult, { ok: false }>['reason']): string {
  switch (reason) {
    case 'limit':
      return texts.limit(MAX_FAVORITES);
    case 'clearing':
    case 'stale':
      return pl.reminders.errors[reason];
    default:
      return texts.saveFailed;
  }
}

/** What to say of a meeting that was added with a reminder; null when there is nothing to say. */
export function reminderText(lead: ReminderLead, hearing: Hearing): string | null {
  if (!hearing.areRemindersOn) return null;
  if (hearing.permission !== 'granted') return texts.reminder.deniedHint;
  return hearing.hasPassed(lead) ? texts.reminder.passed : texts.reminder.addedWithLead(lead);
}
