import { Listeners } from '../../frame/state/Listeners';
import type {
  DeliveredNotification,
  NotificationAction,
  NotificationResponse,
  ScheduledNotification,
} from '../notifications.contract';

/**
 * The phone's notification service, in the browser's storage: what is scheduled, what is on
 * display, and what arrived for the app while it may have been closed. The app rings what is due;
 * the page that shows the phone lists, taps and sends.
 */
export interface Tray {
  scheduled: { dueAt: number; notification: ScheduledNotification }[];
  presented: DeliveredNotification[];
  categories: Record<string, NotificationAction[]>;
  arrivals: Arrival[];
  /** Background tasks that the app has registered; it may be started for them. */
  tasks: string[];
  pushToken: { value: string; timesRead: number };
}

export type Arrival =
  { kind: 'message'; data: PushData } | { kind: 'response'; response: NotificationResponse };

/** A push message as the server sends it. `body` holds JSON. */
export type PushData = Record<string, string>;

export const TRAY_KEY = 'phone:tray';
/** What the phone calls a tap on the notification itself. */
export const PLAIN_TAP = 'phone.tap';

const NEW_TRAY: Tray = {
  scheduled: [],
  presented: [],
  categories: {},
  arrivals: [],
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

/** Hands the app something, at once or when it next starts. */
export function arrive(arrival: Arrival) {
  changeTray(({ arrivals }) => ({ arrivals: [...arrivals, arrival] }));
}

export function takeArrivals(): Arrival[] {
  const { arrivals } = tray();
  if (arrivals.length > 0) changeTray(() => ({ arrivals: [] }));
  return arrivals;
}

export function dismissFromTray(identifier: string) {
  changeTray(({ presented }) => ({
    presented: presented.filter(({ request }) => request.identifier !== identifier),
  }));
}
