import { Listeners } from '../../frame/state/Listeners';
import type {
  DeliveredNotification,
  NotificationAction,
  ScheduledNotification,
} from '../notifications.contract';

/**
 * The phone's notification service, in the browser's storage: what is scheduled and what is on
 * display. The app rings what is due;
 * the page that shows the phone lists, taps and sends.
 */
export interface Tray {
  scheduled: { dueAt: number; notification: ScheduledNotification }[];
  presented: DeliveredNotification[];
  categories: Record<string, NotificationAction[]>;
  /** Background tasks that the app has registered; it may be started for them. */
  tasks: string[];
  pushToken: { value: string; timesRead: number };
}

export const TRAY_KEY = 'phone:tray';
/** What the phone calls a tap on the notification itself. */
export const PLAIN_TAP = 'phone.tap';

const NEW_TRAY: Tray = {
  scheduled: [],
  presented: [],
  categories: {},
  tasks: [],
  pushToken: { value: 'phone-token-1', timesRead: 0 },
};

const listeners = new Listeners();

window.addEventListener('storage', ({ key }) => {
  if (key === TRAY_KEY || key === null) listeners.call();
});

/** Called when another page has changed the tray. */
export const subscribeTray = listeners.add;

export function tray(): Tray {
  const stored = localStorage.getItem(TRAY_KEY);
  return stored ? JSON.parse(stored) : NEW_TRAY;
}

export function changeTray(change: (current: Tray) => Partial<Tray>) {
  const current = tray();
  localStorage.setItem(TRAY_KEY, JSON.stringify({ ...current, ...change(current) }));
}

export function dismissFromTray(identifier: string) {
  changeTray(({ presented }) => ({
    presented: presented.filter(({ request }) => request.identifier !== identifier),
  }));
}
