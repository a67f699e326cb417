/*
 * Translates between the notification items of reminder planning and the device's notification
 * module. On the way out an item gets a trigger in the device's terms and a small payload for the
 * tap; on the way back what the phone shows is cut down to four fields and to the engine's own.
 * Errors are passed on, so Reconciler wraps the calls in steps, and it sets channels and
 * categories before it schedules items that name them.
 */
import type {
  DeliveredNotification,
  NotificationAction,
  Notifications,
  NotificationTrigger,
} from '@/device/notifications.contract';
import {
  ACTION_LISTEN,
  ACTION_READ,
  ACTION_SNOOZE,
  CATEGORY_LISTEN,
  CATEGORY_NO_LISTEN,
  CHANNEL_FULL,
  CHANNEL_NEUTRAL,
  ENGINE_CHANNELS,
  isEngineId,
  type NotificationItem,
} from '@/reminders/planning/notificationItem';
import type { PresentedNotification } from '@/reminders/planning/planReconcile';
import { pl } from '@/text/pl';

const texts = pl.reminders;

const READ: NotificationAction = {
  identifier: ACTION_READ,
  title: texts.actions.read,
  opensApp: true,
};
const LISTEN: NotificationAction = {
  identifier: ACTION_LISTEN,
  title: texts.actions.listen,
  opensApp: true,
};
const SNOOZE: NotificationAction = {
  identifier: ACTION_SNOOZE,
  title: texts.actions.snooze,
  opensApp: false,
};

/** The phone's notifications as reminders use them. It sees none but theirs. */
export class NotificationPort {
  constructor(private readonly notifications: Notifications) {}

  /**
   * An arrow property, like presented and ensureChannels, because Reconciler hands it to a step as
   * a bare function, where a method would lose its this. The ids are not filtered here; purge
   * picks out the engine's before it cancels.
   */
  readonly scheduledIds = () => this.notifications.scheduledIds();

  schedule(item: NotificationItem): Promise<void> {
    const { id: identifier, title, body, channelId, categoryId: categoryIdentifier } = item;
    const trigger = triggerFor(item);
    const data = payloadOf(item);
    return this.notifications.schedule({
      identifier,
      title,
      body,
      channelId,
      categoryIdentifier,
      trigger,
      data,
    });
  }

  cancel(id: string): Promise<void> {
    return this.notifications.cancel(id);
  }

  readonly presented = async (): Promise<PresentedNotification[]> =>
    (await this.notifications.presented()).map(presentedFrom).filter(isOfEngine);

  async dismiss(ids: readonly string[]): Promise<void> {
    // The first failure ends the loop, and the ids after it stay on the phone.
    for (const id of ids) await this.notifications.dismiss(id);
  }

  /** Those whose identifier begins so; without a prefix all of them. */
  async dismissAll(prefix = ''): Promise<void> {
    const ids = (await this.presented()).map(({ id }) => id);
    await this.dismiss(ids.filter((id) => id.startsWith(prefix)));
  }

  readonly ensureChannels = async (): Promise<void> => {
    const { notifications } = this;
    await notifications.setChannel({ id: CHANNEL_NEUTRAL, name: texts.channels.neutral });
    await notifications.setChannel({ id: CHANNEL_FULL, name: texts.channels.full });
    await notifications.setCategory(CATEGORY_LISTEN, [READ, LISTEN, SNOOZE]);
    await notifications.setCategory(CATEGORY_NO_LISTEN, [READ, SNOOZE]);
  };

  permission() {
    return this.notifications.permission();
  }

  requestPermission() {
    return this.notifications.requestPermission();
  }
}

/**
 * Either sign is enough: a notification with another id still counts when it came through one of
 * the engine's channels.
 */
const isOfEngine = ({ id, channelId }: PresentedNotification) =>
  isEngineId(id) || (channelId !== null && ENGINE_CHANNELS.includes(channelId));

/**
 * A payload without a textual reminderId, such as that of an anniversary, gives null, and so does
 * a date that is not a finite number.
 */
function presentedFrom({ date, request }: DeliveredNotification): PresentedNotification {
  const reminderId = request.content.data?.reminderId;
  return {
    id: request.identifier,
    channelId: request.trigger?.channelId ?? null,
    reminderId: typeof reminderId === 'string' ? reminderId : null,
    date: Number.isFinite(date) ? date : null,
  };
}

/**
 * Planning counts Monday as 1 and Sunday as 7, so a weekly item on Monday gives 1 % 7 + 1 = 2 and
 * one on Sunday 7 % 7 + 1 = 1.
 */
function triggerFor(item: NotificationItem): NotificationTrigger {
  if (item.kind === 'date') return { kind: 'date', atMs: item.atMs };
  const { hour, minute } = item;
  if (item.kind === 'daily') return { kind: 'daily', hour, minute };
  // The phone's week begins with Sunday 1.
  return { kind: 'weekly', weekday: (item.weekday % 7) + 1, hour, minute };
}

/** What a tap needs to know, and nothing that tells on the member. */
function payloadOf({ anniversary, meeting, reminderId, snooze, day }: NotificationItem) {
  // The first match wins, so an anniversary carries nothing but its mark. Title and body are left
  // out.
  if (anniversary) return { anniversary: true };
  if (meeting) return { ...meeting };
  return { reminderId, ...(snooze && { snooze }), ...(day && { day }) };
}
