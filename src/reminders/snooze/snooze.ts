/*
 * Moves a reading's notification to a later time when its snooze button is pressed. The response
 * is first turned into a plan, without touching the phone, which holds the new item and the
 * identity of the delivery it came from. Carrying the plan out then compares that delivery with
 * what is still shown, schedules the new item and removes the old one. The time and zone are
 * passed in, so the calculation doesn't read the clock itself.
 */
import type { NotificationResponse } from '@/device/notifications.contract';
import { instantFromWall, wallClock, type Zone } from '@/frame/time/wallClock';
import type { NotificationPort } from '@/reminders/engine/NotificationPort';
import {
  ACTION_SNOOZE,
  CATEGORY_LISTEN,
  CHANNEL_FULL,
  type DateItem,
  ENGINE_CHANNELS,
  isSnoozeId,
  READING_CATEGORIES,
  reminderIdFromNotificationId,
  snoozeItemId,
} from '@/reminders/planning/notificationItem';
import { isSnoozeSetting, type SnoozeSetting } from '@/reminders/planning/snoozeSetting';
import { isReminderId } from '@/reminders/records/reminderDef';
import { readingDayOf } from './readingDay';

const MINUTE_MS = 60_000;
const EVENING_HOUR = 20;
/** The evening is too near when it comes sooner than this. */
const EVENING_LEAD_MS = 15 * MINUTE_MS;
/** A phone may tell the same delivery's time twice a little differently. */
const SAME_DELIVERY_MS = 2 * MINUTE_MS;

interface SnoozePlan {
  sourceId: string;
  sourceDate: number;
  item: DateItem;
}

/** What "Odłóż" on a reading's notification asks for; null for any other response. */
export function snoozePlan(
  response: NotificationResponse,
  now: number,
  zone: Zone,
): SnoozePlan | null {
  const { date, request } = response.notification;
  const { identifier, trigger, content } = request;
  const { title, body, data, categoryIdentifier } = content;
  const { reminderId, snooze } = data ?? {};
  const channelId = trigger?.channelId ?? '';
  const categoryId = categoryIdentifier ?? '';
  // Taken from the notification and not from the present time: a reading delivered at 23:59 and
  // put off at 00:05 is still yesterday's.
  const day = readingDayOf(response, zone);

  // A notification that was already put off counts as well, so it can be put off again.
  const isReminder = reminderIdFromNotificationId(identifier) !== null || isSnoozeId(identifier);
  const isOfReading =
    isReminder && ENGINE_CHANNELS.includes(channelId) && READING_CATEGORIES.includes(categoryId);
  if (response.actionIdentifier !== ACTION_SNOOZE || !isOfReading) return null;
  // The data comes back from the phone untyped. These checks also narrow the types for the item
  // below.
  if (!isSnoozeSetting(snooze) || !isReminderId(reminderId) || title === null || !day) return null;

  // The new item keeps the channel and category of the old one, and its id is made from the day
  // and this variant.
  const variant = { full: channelId === CHANNEL_FULL, listen: categoryId === CATEGORY_LISTEN };
  return {
    sourceId: identifier,
    sourceDate: date,
    item: {
      id: snoozeItemId(day, variant),
      reminderId,
      kind: 'date',
      atMs: snoozeAtMs(snooze, now, zone),
      channelId,
      title,
      body: body ?? '',
      categoryId,
      snooze,
      day,
    },
  };
}

export function snoozeAtMs(setting: SnoozeSetting, now: number, zone: Zone): number {
  // Every setting but 'evening' is a number of minutes as text: '15' at 10:00 gives 10:15.
  if (setting !== 'evening') return now + Number(setting) * MINUTE_MS;
  const { year, month, day } = wallClock(now, zone);
  const evening = instantFromWall(year, month, day, EVENING_HOUR, 0, zone);
  // Past 20:00 the difference is negative, so this one comparison covers an evening that is too
  // near and one that is over. Both give an hour from now; exactly 15 minutes ahead still gives
  // the evening.
  return evening - now < EVENING_LEAD_MS ? now + 60 * MINUTE_MS : evening;
}

/** Puts the notification off, unless it is gone or the next day's has taken its place. */
export async function snoozeResponse(
  port: NotificationPort,
  response: NotificationResponse,
  now: number,
  zone: Zone,
): Promise<void> {
  const plan = snoozePlan(response, now, zone);
  if (!plan) return;
  const source = (await port.presented()).find(({ id }) => id === plan.sourceId);
  // Without a delivery time there is no telling whether this is the notification that was pressed,
  // so nothing is done.
  if (!source || source.date === null) return;
  // The next day's notification can bear the same id, so the id alone doesn't prove that it is the
  // same delivery.
  if (Math.abs(source.date - plan.sourceDate) > SAME_DELIVERY_MS) return;
  // Scheduling comes first: if it fails, the error leaves the function before the dismissal and
  // the member keeps the notification on the screen.
  await port.schedule(plan.item);
  await port.dismiss([plan.sourceId]);
}
