/*
 * Plays a phone's notifications inside the page. A notification for now goes straight to
 * `deliver`; one for later waits in the tray with its due time until the delivery module rings it.
 * Listeners, tasks and the last response are passed on to that module. Where a fault can be set,
 * `failWhen` comes first, so a failing operation rejects before it has changed anything.
 */
import { appState } from './appState';
import type { NotificationPermission, Notifications } from './notifications.contract';
import { askPermission } from './phone/askPermission';
import { changePhoneControls, failWhen, phoneControls } from './phone/controls';
import { deliver, deliveredNow, delivery, messages, nextDue, responses } from './phone/delivery';
import { changeTray, dismissFromTray, type Tray, tray } from './phone/tray';

const QUESTION = 'Zezwolić aplikacji Tavelin na wysyłanie powiadomień?';

const without = ({ scheduled }: Tray, identifier: string) =>
  scheduled.filter(({ notification }) => notification.identifier !== identifier);

/** A browser schedules nothing for a closed page, so the page plays the phone's notifications. */
export const notifications = {
  scheduledIds: async () => {
    failWhen('notificationList');
    return tray().scheduled.map(({ notification }) => notification.identifier);
  },
  schedule: async (notification) => {
    failWhen('notificationSchedule');
    if (notification.trigger.kind === 'now') {
      // Not awaited: the app may take seconds to decide about showing it, and scheduling is done
      // before that.
      deliver(deliveredNow(notification), appState.current() === 'active');
      return;
    }
    const dueAt = nextDue(notification.trigger);
    changeTray((current) => {
      const others = without(current, notification.identifier);
      // A date that has passed still removes the earlier notification with this identifier, but
      // puts nothing in its place.
      return { scheduled: dueAt === null ? others : [...others, { dueAt, notification }] };
    });
  },
  cancel: async (identifier) => {
    failWhen('notificationSchedule');
    changeTray((current) => ({ scheduled: without(current, identifier) }));
  },
  presented: async () => {
    failWhen('notificationList');
    return tray().presented;
  },
  dismiss: async (identifier) => {
    failWhen('notificationDismiss');
    dismissFromTray(identifier);
  },
  // The page that shows the phone tells no channels apart.
  setChannel: async () => {},
  setCategory: async (identifier, actions) =>
    changeTray(({ categories }) => ({ categories: { ...categories, [identifier]: actions } })),
  permission: async () => PERMISSIONS[phoneControls().notificationPermission],
  requestPermission: async () => {
    const { notificationPermission: before } = phoneControls();
    if (PERMISSIONS[before] === 'undetermined') {
      // The first refusal leads from `asks` to `refusedOnce`, which still counts as undetermined,
      // so the next request asks again. A second one leads to `refused`, and from then on the
      // answer is `denied` without a question.
      const refused = before === 'asks' ? 'refusedOnce' : 'refused';
      const isAllowed = await askPermission(QUESTION);
      changePhoneControls({ notificationPermission: isAllowed ? 'granted' : refused });
    }
    // Read anew, since the answer has just changed it.
    return PERMISSIONS[phoneControls().notificationPermission];
  },

  setForegroundDecision: delivery.decideBy,
  onMessage: messages.add,
  lastResponse: delivery.lastResponse,
  clearLastResponse: delivery.clearLastResponse,
  onResponse: responses.add,
  defineTask: delivery.defineTask,
  // The set keeps a name once however often it is registered; a repeated name would run its work
  // twice for one message.
  registerTask: async (name) =>
    changeTray(({ tasks }) => ({ tasks: [...new Set([...tasks, name])] })),
} satisfies Notifications;

/** After one refusal a phone asks once more. */
const PERMISSIONS = {
  asks: 'undetermined',
  refusedOnce: 'undetermined',
  granted: 'granted',
  refused: 'denied',
} satisfies Record<string, NotificationPermission>;
