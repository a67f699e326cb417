/*
 * Works out where a tap on a reminder's notification leads, from its identifier, its data and the
 * stored reminder. Meetings and anniversaries are settled by the identifier alone; for the others
 * the reminder is looked up through the context and its kind picks the route. Null means that the
 * tap opens nothing.
 */
import type { NotificationResponse } from '@/device/notifications.contract';
import type { ModuleKey } from '@/frame/config/moduleKeys';
import type { Zone } from '@/frame/time/wallClock';
import { isLinkAvailable, linkRoute } from '@/reminders/links/reminderLink';
import {
  ACTION_LISTEN,
  CHANNEL_FULL,
  isAnniversaryId,
  isSnoozeId,
  meetingFromNotificationId,
  reminderIdFromNotificationId,
} from '@/reminders/planning/notificationItem';
import type { ReminderDef } from '@/reminders/records/reminderDef';
import { STARTCALL_ID } from '@/reminders/records/starterSet';
import { readingDayOf } from '@/reminders/snooze/readingDay';
import type { Route } from './route';

export interface RouteContext {
  isOn: (key: ModuleKey) => boolean;
  findReminder: (id: string) => Promise<ReminderDef | null>;
  zone: Zone;
}

/** Tells one tap from all others, however often the phone delivers it. */
export const responseKey = ({ actionIdentifier, notification }: NotificationResponse): string =>
  `${notification.request.identifier}|${notification.date}|${actionIdentifier}`;

export function isReminderResponse(response: NotificationResponse): boolean {
  const { identifier } = response.notification.request;
  const isOfDate = meetingFromNotificationId(identifier) !== null || isAnniversaryId(identifier);
  return isOfDate || reminderIdOf(response) !== null;
}

function reminderIdOf({ notification: { request } }: NotificationResponse): string | null {
  const { identifier, content } = request;
  const fromId = reminderIdFromNotificationId(identifier);
  if (!fromId && !isSnoozeId(identifier)) return null;
  // A non-empty id in the data wins over the one in the identifier. A snoozed notification with
  // neither gives null and so does not count as a reminder's.
  const reminderId = content.data?.reminderId;
  return typeof reminderId === 'string' && reminderId !== '' ? reminderId : fromId;
}

/** Where a tap on a reminder leads; null when its feature is off. Fails when the lookup does. */
export async function reminderRoute(
  response: NotificationResponse,
  context: RouteContext,
): Promise<Route | null> {
  const { identifier } = response.notification.request;
  const { isOn } = context;
  const meeting = meetingFromNotificationId(identifier);
  if (meeting) {
    const { slotId, occurrenceId } = meeting;
    const params = { occurrence: String(occurrenceId) };
    return isOn('meetings') ? { path: `/meetings/${slotId}`, params } : null;
  }
  if (isAnniversaryId(identifier)) return isOn('daycounter') ? { path: '/' } : null;

  const reminderId = reminderIdOf(response);
  const def = reminderId === null ? null : await context.findReminder(reminderId);
  // Of snoozed notifications only a reading's leads to a screen. This has to come before the next
  // check, or a snoozed one whose reminder is gone would open the list.
  if (isSnoozeId(identifier) && def?.kind !== 'reading') return null;
  // The reminder was deleted after its notification was planned or shown: "rem:gone:d:1" opens the
  // list instead of a page without a record.
  if (!def) return { path: '/reminders' };
  switch (def.kind) {
    case 'gratitude':
      return isOn('gratitude') ? { path: '/gratitude' } : null;
    case 'reading':
      return isOn('readings') ? readingRoute(response, context.zone) : null;
    case 'presence': {
      const isPossible = isOn('accounts') && isOn('presence') && isOn('presence_schedule');
      return isPossible ? presenceRoute(response, def) : null;
    }
    default:
      return ownRoute(response, def, isOn);
  }
}

function readingRoute(response: NotificationResponse, zone: Zone): Route {
  // Without a day the parameter is left out, not sent empty, and the search for an open screen
  // then falls back to today's.
  const day = readingDayOf(response, zone);
  const isListening = response.actionIdentifier === ACTION_LISTEN;
  return {
    path: '/readings/today',
    params: { ...(day && { day }), ...(isListening && { listen: '1' }) },
  };
}

function presenceRoute({ notification }: NotificationResponse, { id }: ReminderDef): Route {
  // The date goes along as text in milliseconds, so a tap delivered at 1500 gives "1500"; zero or
  // less becomes "0".
  const { date, request } = notification;
  return {
    path: '/people',
    params: {
      schedule: date > 0 ? String(date) : '0',
      direct: request.trigger?.channelId === CHANNEL_FULL ? '1' : '0',
      reminder: id,
    },
  };
}

function ownRoute(
  response: NotificationResponse,
  { id, link }: ReminderDef,
  isOn: RouteContext['isOn'],
): Route {
  // A link that is available wins over the reminder's own page. With its feature off, the reminder
  // "linked" opens "/reminders/linked" instead.
  if (link && isLinkAvailable(link, isOn)) return linkRoute(link, responseKey(response));
  return { path: id === STARTCALL_ID && isOn('calls') ? '/calls' : `/reminders/${id}` };
}
