import type { ReminderKind } from '@/reminders/records/reminderDef';
import { pl } from '@/text/pl';

/** Reminders of other features are named after the screens on which they are set. */
export const ownerScreens = {
  gratitude: { title: pl.gratitude.listRowTitle, href: '/gratitude' },
  reading: { title: pl.starter.list.readingRow, href: '/start' },
  presence: { title: pl.presenceSchedule.listRow, href: '/presence-schedule' },
} as const satisfies Record<ReminderKind, object>;
