/*
 * Words a reminder's schedule for use inside a sentence: daily ones are built here in lower case,
 * the others are returned as scheduleLine gives them.
 */
import type { ReminderDays } from '@/reminders/records/reminderDef';
import { scheduleLine } from '@/reminders/scheduleTexts';
import { pl } from '@/text/pl';

interface Schedule {
  days: ReminderDays;
  hour: number;
  minute: number;
}

/** When a reminder rings, in the middle of a sentence: "codziennie o 8:00". */
export function timeText({ days, hour, minute }: Schedule): string {
  if (days !== 'daily') return scheduleLine({ days, hour, minute });
  const { daily, scheduleDaily } = pl.reminders;
  // A NaN in either number makes the sum NaN, so one test covers both; 8 and 0 give "8:00".
  const isTyped = !Number.isNaN(hour + minute);
  const text = isTyped ? scheduleDaily(`${hour}:${String(minute).padStart(2, '0')}`) : daily;
  return text.toLowerCase();
}
