import { clock } from '@/device/clock';
import { notifications } from '@/device/notifications';
import { deviceZone } from '@/frame/time/wallClock';
import { runPushBackground } from '@/push/pushBackground';
import { NotificationPort } from '@/reminders/engine/NotificationPort';
import { snoozeResponse } from './snooze';
import { responseInTask } from './taskPayload';

/** Phones remember the task by this name. */
const SNOOZE_TASK = 'TAVELIN_ODLOZ';

/**
 * What the phone may start the app for without opening it: "Odłóż" on a reading, and messages of
 * the server. Uses nothing that the open app has made.
 */
export function defineBackgroundTask() {
  notifications.defineTask(SNOOZE_TASK, async (payload) => {
    const response = responseInTask(payload);
    if (!response) return runPushBackground(payload);
    const port = new NotificationPort(notifications);
    await snoozeResponse(port, response, clock.now(), deviceZone).catch(() => undefined);
  });
}

export async function registerSnoozeTask(): Promise<void> {
  try {
    await notifications.registerTask(SNOOZE_TASK);
  } catch (error) {
    // biome-ignore lint/suspicious/noConsole: the only trace of a phone whose button does nothing.
    console.warn('Snooze task registration failed', error);
  }
}
