/*
 * Schedules, lists and dismisses notifications through expo-notifications, and translates between
 * the library's objects and the contract's. Questions that the phone answers by itself go through
 * answered(), which limits the wait. scheduledIds() first clears out what a forced stop has lost,
 * sparing the identifiers in scheduledNow, so a caller that compares its plans with the answer
 * sees the gaps. Notifications and responses on their way in are rebuilt by requestFrom() and the
 * functions around it.
 */
import { requireOptionalNativeModule } from 'expo';
import * as phone from 'expo-notifications';
import { defineTask } from 'expo-task-manager';
import { inTime } from '@/frame/state/timeLimit';
import type {
  DeliveredNotification,
  NotificationPermission,
  NotificationRequest,
  NotificationResponse,
  Notifications,
  NotificationTrigger,
} from './notifications.contract';

/** The phone answers by broadcast; a lost one would leave its question open for ever. */
const ANSWER_MS = 10_000;
/**
 * At most 20 looks, as 1000 / 50; the time that a look itself takes isn't counted.
 */
const DISMISS_MS = 1_000;
const DISMISS_CHECK_MS = 50;

/** In modules/lost-alarms. */
const lostAlarms = requireOptionalNativeModule<{ hasLost(): boolean }>('LostAlarms');

const answered = <Result>(work: Promise<Result>) => inTime(ANSWER_MS, work);

/** By identifier, all that was scheduled since the app's files were loaded: none of it can be lost. */
const scheduledNow = new Set<string>();

/**
 * A forced stop deletes the phone's alarms, but the library still lists their notifications. They
 * go once, before the first look, so that whoever looks schedules them anew. Nobody else may have
 * them removed: up to Android 13 an update looks like a forced stop, though it loses nothing, and a
 * phone that starts the app for a button alone would be left without reminders.
 */
let lostOnesRemoved: Promise<void> | undefined;

function removeLostOnes(): Promise<void> {
  // Callers at the same time share one clean-up, and one that has succeeded isn't repeated. After
  // a failure the promise is dropped, so the next call tries again, while this one still gets the
  // error.
  lostOnesRemoved ??= cancelLostOnes().catch((error) => {
    lostOnesRemoved = undefined;
    throw error;
  });
  return lostOnesRemoved;
}

async function cancelLostOnes() {
  // Without the native module nothing counts as lost.
  if (!lostAlarms?.hasLost()) return;
  for (const identifier of await listedIds()) {
    // Looked up anew for each identifier, since schedule() may add one while an earlier cancel is
    // awaited.
    if (!scheduledNow.has(identifier)) await cancel(identifier);
  }
}

const listedIds = async () =>
  (await answered(phone.getAllScheduledNotificationsAsync())).map(({ identifier }) => identifier);

const cancel = (identifier: string) => answered(phone.cancelScheduledNotificationAsync(identifier));

const presented = async () =>
  (await answered(phone.getPresentedNotificationsAsync())).map(notificationFrom);

export const notifications = {
  scheduledIds: async () => {
    await removeLostOnes();
    return listedIds();
  },
  schedule: async ({ identifier, title, body, data, categoryIdentifier, channelId, trigger }) => {
    // Noted before the phone is asked. A clean-up running at the same time could otherwise find
    // the new notification in the list and cancel it.
    scheduledNow.add(identifier);
    await answered(
      phone.scheduleNotificationAsync({
        identifier,
        content: { title, body, data, categoryIdentifier, sound: true },
        trigger: triggerInput(trigger, channelId),
      }),
    );
  },
  cancel,
  presented,
  // Resolves once the notification is gone, or after the last look even if it still shows.
  dismiss: async (identifier) => {
    await answered(phone.dismissNotificationAsync(identifier));
    // The phone answers before the notification is gone.
    for (let waited = 0; waited < DISMISS_MS; waited += DISMISS_CHECK_MS) {
      const shown = await presented();
      if (!shown.some(({ request }) => request.identifier === identifier)) return;
      await new Promise((resolve) => setTimeout(resolve, DISMISS_CHECK_MS));
    }
  },
  // Android doesn't raise the importance of a channel that exists already, so a channel that is to
  // become urgent needs a new id. PRIVATE lets a locked phone show that there is a notification
  // while hiding its content.
  setChannel: async ({ id, name, isUrgent }) => {
    await answered(
      phone.setNotificationChannelAsync(id, {
        name,
        importance: phone.AndroidImportance[isUrgent ? 'HIGH' : 'DEFAULT'],
        lockscreenVisibility: phone.AndroidNotificationVisibility.PRIVATE,
        showBadge: false,
      }),
    );
  },
  setCategory: async (identifier, actions) => {
    await answered(
      phone.setNotificationCategoryAsync(
        identifier,
        actions.map((action) => ({
          identifier: action.identifier,
          buttonTitle: action.title,
          options: { opensAppToForeground: action.opensApp },
        })),
      ),
    );
  },
  permission: async () => permissionFrom(await answered(phone.getPermissionsAsync())),
  // No limit: the member may take their time.
  requestPermission: async () => permissionFrom(await phone.requestPermissionsAsync()),

  setForegroundDecision: (shouldShow) =>
    phone.setNotificationHandler({
      // Asked when a notification arrives while the app is in the foreground. One decision governs
      // banner, list and sound alike, so a refused notification doesn't stay in the list either.
      handleNotification: async ({ request }) => {
        const isShown = await shouldShow(requestFrom(request));
        return {
          shouldShowBanner: isShown,
          shouldShowList: isShown,
          shouldPlaySound: isShown,
          shouldSetBadge: false,
        };
      },
    }),
  onMessage: (listener) => {
    const subscription = phone.addNotificationReceivedListener(({ request }) => {
      const { trigger } = request;
      // The library reports scheduled notifications to this listener too; the check lets only
      // those sent from a server through.
      if (trigger && 'type' in trigger && trigger.type === 'push') listener(requestFrom(request));
    });
    return () => subscription.remove();
  },

  // The press that started the app can come before onResponse has a listener, and is found here.
  // It stays until clearLastResponse, so without clearing it the same press would be read again.
  lastResponse: () => {
    const response = phone.getLastNotificationResponse();
    return response ? responseFrom(response) : null;
  },
  clearLastResponse: phone.clearLastNotificationResponse,
  onResponse: (listener) => {
    const subscription = phone.addNotificationResponseReceivedListener((response) =>
      listener(responseFrom(response)),
    );
    return () => subscription.remove();
  },

  // Has to be called while the app's files load, not from a component: the phone may start the app
  // for the task alone, without a screen.
  defineTask: (name, work) => defineTask(name, ({ data }) => work(data)),
  registerTask: async (name) => {
    await answered(phone.registerTaskAsync(name));
  },
} satisfies Notifications;

function triggerInput(
  trigger: NotificationTrigger,
  channelId: string,
): phone.NotificationTriggerInput {
  const { SchedulableTriggerInputTypes: types } = phone;
  switch (trigger.kind) {
    case 'now':
      // Without a type the notification shows at once, and the channel is all that the trigger has
      // to say.
      return { channelId };
    case 'date':
      return { type: types.DATE, date: trigger.atMs, channelId };
    case 'daily':
      return { type: types.DAILY, hour: trigger.hour, minute: trigger.minute, channelId };
    case 'weekly': {
      // The weekday goes through unchanged, so it must be counted as the library does, from 1 for
      // Sunday: Monday is 2.
      const { weekday, hour, minute } = trigger;
      return { type: types.WEEKLY, weekday, hour, minute, channelId };
    }
  }
}

const permissionFrom = ({
  granted,
  canAskAgain,
}: phone.NotificationPermissionsStatus): NotificationPermission => {
  // Only an explicit false counts as denied. If canAskAgain is missing, the answer is
  // "undetermined", and the member can still be asked.
  if (granted) return 'granted';
  return canAskAgain === false ? 'denied' : 'undetermined';
};

function requestFrom({ identifier, trigger, content }: phone.NotificationRequest) {
  // Not every kind of trigger carries a channel. One without it becomes { channelId: null }, while
  // a missing trigger stays null, so the two can be told apart.
  const channelId = trigger && 'channelId' in trigger ? trigger.channelId : null;
  return {
    identifier,
    trigger: trigger && { channelId: typeof channelId === 'string' ? channelId : null },
    content: {
      title: content.title,
      body: content.body,
      data: content.data ?? null,
      categoryIdentifier: content.categoryIdentifier ?? null,
    },
  } satisfies NotificationRequest;
}

const notificationFrom = ({ date, request }: phone.Notification): DeliveredNotification => ({
  date,
  request: requestFrom(request),
});

const responseFrom = (response: phone.NotificationResponse): NotificationResponse => ({
  actionIdentifier: response.actionIdentifier,
  notification: notificationFrom(response.notification),
});
