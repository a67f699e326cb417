/*
 * Shows the phone's notification tray and lets somebody act on it as the owner of the phone would.
 * The tray lives in a store outside React: components watch its text with useStoredText and then
 * read it parsed through tray or ongoing. The buttons write to that store with changeTray and
 * dismissFromTray, while a tap is also passed on to the app through arrive.
 */
import type {
  DeliveredNotification,
  NotificationAction,
  ScheduledNotification,
} from '../../src/device/notifications.contract';
import { arrive } from '../../src/device/phone/arrivals';
import { changePhoneControls, phoneControls } from '../../src/device/phone/controls';
import { ONGOING_KEY, ongoing } from '../../src/device/phone/ongoing';
import {
  changeTray,
  dismissFromTray,
  PLAIN_TAP,
  TRAY_KEY,
  tray,
} from '../../src/device/phone/tray';
import { useStoredText } from './storedText';

/** The sign of an app that works in the background. */
function Ongoing() {
  // The result is dropped on purpose: the call is there to render again when the text changes, and
  // ongoing reads the value.
  useStoredText(ONGOING_KEY);
  const texts = ongoing();
  return (
    texts && (
      <p role="note">
        {texts.title}: {texts.body}
      </p>
    )
  );
}

/** What the phone shows of the app's notifications, and what it will ring. */
export function NotificationTray() {
  // As in Ongoing, this only watches; without it the list would not follow changes made by the
  // app.
  useStoredText(TRAY_KEY);
  const { presented, scheduled, categories, pushToken } = tray();
  return (
    <section>
      <h2>Notifications</h2>
      <Ongoing />
      {presented.length === 0 && <p>Nothing is on display.</p>}
      <ul className="notifications" aria-label="On display">
        {presented.map((notification) => (
          <Presented
            key={notification.request.identifier}
            notification={notification}
            actions={categories[notification.request.content.categoryIdentifier ?? ''] ?? []}
          />
        ))}
      </ul>
      <details>
        <summary>Scheduled ({scheduled.length})</summary>
        <ul className="notifications" aria-label="Scheduled">
          {scheduled
            .toSorted((one, other) => one.dueAt - other.dueAt)
            .map(({ dueAt, notification }) => (
              <li key={notification.identifier}>
                <time>{new Date(dueAt).toLocaleString('pl')}</time> {notification.title}:{' '}
                {notification.body}
                <div className="buttons">
                  <button type="button" onClick={() => ringNow(notification)}>
                    Ring now
                  </button>
                </div>
              </li>
            ))}
        </ul>
      </details>
      <p>
        Push token: {pushToken.value}, read {pushToken.timesRead} times.{' '}
        <button type="button" onClick={renewToken}>
          New token
        </button>
      </p>
    </section>
  );
}

interface PresentedProps {
  notification: DeliveredNotification;
  /**
   * Empty when the notification has no category, or one that is not registered in the tray.
   */
  actions: NotificationAction[];
}

/**
 * Open is a tap without an action, while the other buttons pass theirs along. Wiping away only
 * removes the notification, and no response is sent from here.
 */
function Presented({ notification, actions }: PresentedProps) {
  const { date, request } = notification;
  const { title, body } = request.content;
  return (
    <li>
      <time>{new Date(date).toLocaleTimeString('pl')}</time> <strong>{title}</strong> {body}
      <div className="buttons">
        <button type="button" onClick={() => tap(notification)}>
          Open
        </button>
        {actions.map((action) => (
          <button key={action.identifier} type="button" onClick={() => tap(notification, action)}>
            {action.title}
          </button>
        ))}
        <button type="button" onClick={() => dismissFromTray(request.identifier)}>
          Wipe away
        </button>
      </div>
    </li>
  );
}

/**
 * Dismissing and bringing the app to the front both come before the response is sent, so whoever
 * receives it finds the tray and the app state already changed.
 */
function tap(notification: DeliveredNotification, action?: NotificationAction) {
  // A tap takes the notification away; its buttons leave that to the app.
  if (!action) dismissFromTray(notification.request.identifier);
  // A plain tap brings the app to the front, and so does a button whose action opens the app.
  // Other buttons are answered with the app state left as it was.
  if (!action || action.opensApp) changePhoneControls({ appState: 'active' });
  arrive({
    kind: 'response',
    response: { actionIdentifier: action?.identifier ?? PLAIN_TAP, notification },
  });
}

/**
 * Nothing is put on display here: the entry stays scheduled and merely falls due at once.
 */
function ringNow({ identifier }: ScheduledNotification) {
  // Due times follow the phone's clock, which may be set apart from the computer's. With the phone
  // 5 minutes ahead, 300000 ms are added; the bare Date.now() would then lie five minutes in the
  // phone's past.
  const now = Date.now() + phoneControls().wallClockAheadMs;
  changeTray(({ scheduled }) => ({
    scheduled: scheduled.map((item) =>
      item.notification.identifier === identifier ? { ...item, dueAt: now } : item,
    ),
  }));
}

function renewToken() {
  // The spread keeps timesRead, so the count goes on across tokens.
  changeTray(({ pushToken }) => ({
    pushToken: { ...pushToken, value: `phone-token-${Date.now()}` },
  }));
}
