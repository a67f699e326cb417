import { BEFORE_DUE_TOLERANCE_MS, nominalTodayInWindow, type Zone } from '@/frame/time/wallClock';
import { DATE_KEEP_MS } from './datePlacement';
import { CHANNEL_FULL, isEngineId, isSnoozeId, type NotificationItem } from './notificationItem';
import { keepPresentedSnoozed, keepSnoozed, type SnoozeContext } from './snoozed';

type PlanAction = { type: 'cancel'; id: string } | { type: 'schedule'; item: NotificationItem };

/** A notification of the engine that is on display. */
export interface PresentedNotification {
  id: string;
  channelId: string | null;
  reminderId: string | null;
  /** When it arrived. */
  date: number | null;
}

/**
 * What brings the phone in line with the notifications that should exist. All of them are scheduled
 * anew, so that they follow the phone's clock and zone, but for those that may be about to ring:
 * phones ring late, and scheduling one again would put it off to the next day.
 */
export function planReconcile(
  target: readonly NotificationItem[],
  scheduledIds: readonly string[],
  nowMs: number,
  zone: Zone,
  snooze: SnoozeContext | null,
): PlanAction[] {
  const targetIds = new Set(target.map(({ id }) => id));
  const scheduled = new Set(scheduledIds);
  const strays = [...scheduled].filter((id) => isStrayScheduled(id, targetIds, snooze));
  const due = target.filter(
    (item) => isAhead(item, nowMs) && !(scheduled.has(item.id) && mayBeRinging(item, nowMs, zone)),
  );
  return [
    ...strays.map((id) => ({ type: 'cancel', id }) as const),
    ...due.map((item) => ({ type: 'schedule', item }) as const),
  ];
}

/** Whether it has yet to ring; a passed date stays wanted only while it is on display. */
export const isAhead = (item: NotificationItem, nowMs: number): boolean =>
  item.kind !== 'date' || item.atMs > nowMs;

const mayBeRinging = (item: NotificationItem, nowMs: number, zone: Zone): boolean =>
  item.kind === 'date'
    ? dateInWindow(item.atMs, nowMs)
    : nominalTodayInWindow(item, nowMs, DATE_KEEP_MS, zone);

const dateInWindow = (atMs: number, nowMs: number): boolean =>
  nowMs - atMs >= -BEFORE_DUE_TOLERANCE_MS && nowMs - atMs < DATE_KEEP_MS;

export function isStrayScheduled(
  id: string,
  targetIds: ReadonlySet<string>,
  snooze: SnoozeContext | null,
): boolean {
  if (!isEngineId(id)) return false;
  return isSnoozeId(id) ? !keepSnoozed(id, snooze) : !targetIds.has(id);
}

/** Identifiers of what is on display and no longer should be. */
export function stalePresented(
  presented: readonly PresentedNotification[],
  targetIds: ReadonlySet<string>,
  reveal: boolean,
  snooze: SnoozeContext | null,
): string[] {
  const isStale = (notification: PresentedNotification) => {
    const { id, channelId } = notification;
    if (!reveal && channelId === CHANNEL_FULL) return true;
    return isSnoozeId(id) ? !keepPresentedSnoozed(notification, snooze) : !targetIds.has(id);
  };
  return presented.filter(isStale).map(({ id }) => id);
}
