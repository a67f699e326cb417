import { daysBetween } from '@/frame/time/dayString';
import { dayKey } from '@/frame/time/zonedTime';
import { pl } from '@/text/pl';
import { dottedDay } from '../favorites/noticeModel';
import type { MeetingGroup } from '../records';

/** When an administrator last confirmed the group's data, unless that was too long ago. */
export function confirmationLine(group: MeetingGroup, staleDays: number, nowMs: number): string {
  const { confirmed, unconfirmed } = pl.meetings.notices;
  const { confirmed_on: day } = group;
  const age = day === null ? null : daysBetween(day, dayKey(nowMs, 'Europe/Warsaw'));
  return day === null || age === null || age > staleDays ? unconfirmed : confirmed(dottedDay(day));
}
