import { Listeners } from '../../frame/state/Listeners';
import type { NotificationResponse } from '../notifications.contract';

/** Something that the phone hands the app, at once or when it next starts. */
export type Arrival =
  { kind: 'message'; data: PushData } | { kind: 'response'; response: NotificationResponse };

/** A push message as the server sends it. `body` holds JSON. */
export type PushData = Record<string, string>;

/**
 * Each is a record of its own: the app and the page that shows the phone write at the same time,
 * and one would overwrite what the other has just added to a list.
 */
const PREFIX = 'phone:arrival:';

const listeners = new Listeners();

window.addEventListener('storage', ({ key, newValue }) => {
  if (key?.startsWith(PREFIX) && newValue !== null) listeners.call();
});

export const subscribeArrivals = listeners.add;

let sent = 0;

export function arrive(arrival: Arrival) {
  sent += 1;
  const order = `${Date.now()}-${String(sent).padStart(6, '0')}`;
  localStorage.setItem(PREFIX + order, JSON.stringify(arrival));
}

export function takeArrivals(): Arrival[] {
  const waiting = Object.keys(localStorage).filter((key) => key.startsWith(PREFIX));
  return waiting.sort().map((key) => {
    const arrival = JSON.parse(localStorage.getItem(key) ?? '');
    localStorage.removeItem(key);
    return arrival;
  });
}
