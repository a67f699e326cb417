import {
  PRESENCE_UNTIL_MAX_MINUTES,
  PRESENCE_UNTIL_MIN_MINUTES,
  type ReminderDef,
} from '@/reminders/records/reminderDef';
import { formatTime } from '@/reminders/scheduleTexts';
import { pl } from '@/text/pl';

const HOURS = Array.from({ length: 23 }, (_, index) => index + 1);

/** The full hours until which a reminder at this time may offer to be available. */
export const untilHourOptions = (hour: number, minute: number): number[] =>
  HOURS.filter((until) => {
    const length = until * 60 - (hour * 60 + minute);
    return length >= PRESENCE_UNTIL_MIN_MINUTES && length <= PRESENCE_UNTIL_MAX_MINUTES;
  });

/** Such as "Pn, Śr 07:30, do 09:00". */
export function scheduleDescription({ days, hour, minute, presence }: ReminderDef): string {
  const { daily, weekdaysShort } = pl.reminders;
  const when =
    days === 'daily' ? daily.toLowerCase() : days.map((day) => weekdaysShort[day - 1]).join(', ');
  return pl.presenceSchedule.entryDescription(
    `${when} ${formatTime(hour, minute)}`,
    formatTime(presence?.untilHour ?? 0, 0),
  );
}
