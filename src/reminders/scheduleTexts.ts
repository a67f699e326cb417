/*
 * Turns a reminder's schedule into the lines shown to the member: how often it rings, and when it
 * rings next. Both lines share one clock format.
 */
import { deviceZone, nextOccurrence, type Zone } from '@/frame/time/wallClock';
import type { ReminderDef } from '@/reminders/records/reminderDef';
import { pl } from '@/text/pl';

const texts = pl.reminders;

/**
 * Pads with a zero, so 8:05 reads 08:05.
 */
const twoDigits = (value: number) => String(value).padStart(2, '0');

export const formatTime = (hour: number, minute: number): string =>
  `${twoDigits(hour)}:${twoDigits(minute)}`;

export function scheduleLine({
  days,
  hour,
  minute,
}: Pick<ReminderDef, 'days' | 'hour' | 'minute'>): string {
  const time = formatTime(hour, minute);
  if (days === 'daily') return texts.scheduleDaily(time);
  // Weekdays count from 1 and the list of names from 0, hence the subtraction.
  return texts.scheduleDays(days.map((day) => texts.weekdaysShort[day - 1]).join(', '), time);
}

export function nextLine(def: ReminderDef, nowMs: number, zone: Zone = deviceZone): string {
  // A switched-off reminder has no next time, whatever its schedule says.
  const next = def.enabled ? nextOccurrence(def, nowMs, zone) : null;
  if (!next) return texts.nextNone;
  const time = formatTime(next.hour, next.minute);
  if (next.dayOffset === 0) return texts.nextToday(time);
  if (next.dayOffset === 1) return texts.nextTomorrow(time);
  return texts.nextOn(texts.weekdaysAt[next.weekday - 1] ?? '', time);
}
