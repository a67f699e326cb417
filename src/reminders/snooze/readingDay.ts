import type { NotificationResponse } from '@/device/notifications.contract';
import { parseMmdd, toMmdd } from '@/frame/time/mmdd';
import { wallClock, type Zone } from '@/frame/time/wallClock';

/** The day MMDD of the reading that a notification was about, also when it was put off past midnight. */
export function readingDayOf({ notification }: NotificationResponse, zone: Zone): string | null {
  const day = notification.request.content.data?.day;
  if (typeof day === 'string' && parseMmdd(day)) return day;
  if (!Number.isFinite(notification.date)) return null;
  const delivered = wallClock(notification.date, zone);
  return toMmdd({ month: delivered.month + 1, day: delivered.day });
}
