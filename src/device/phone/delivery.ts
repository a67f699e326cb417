/*
 * Takes arrivals and due notifications and turns them into tray entries, calls to listeners or
 * runs of background tasks. Loading the module plays a start of the app: one round in which the
 * app doesn't count as in front. After that `follow` repeats the round when the tray changes, when
 * something arrives and at a steady interval. Schedules, categories and task names come from the
 * tray, while the app's decision, the last response and the work of the tasks are held in this
 * module's variables.
 */
import { Listeners } from '../../frame/state/Listeners';
import { inTime } from '../../frame/state/timeLimit';
import { deviceZone, nextOccurrence } from '../../frame/time/wallClock';
import { appState } from '../appState';
import { clock } from '../clock';
import type {
  DeliveredNotification,
  NotificationRequest,
  NotificationResponse,
  NotificationTrigger,
  ScheduledNotification,
} from '../notifications.contract';
import { type Arrival, type PushData, subscribeArrivals, takeArrivals } from './arrivals';
import { phoneControls } from './controls';
import { changeTray, subscribeTray, tray } from './tray';

/** Rings what is due and hands the app what has arrived, as the phone does. */

const CHECK_MS = 1_000;
const DECISION_MS = 3_000;

export const messages = new Listeners<[NotificationRequest]>();
export const responses = new Listeners<[NotificationResponse]>();

let shouldShow: ((request: NotificationRequest) => Promise<boolean>) | null = null;
let lastResponse: NotificationResponse | null = null;
const definedTasks = new Map<string, (payload: unknown) => Promise<void>>();

export const delivery = {
  decideBy: (decision: typeof shouldShow) => {
    shouldShow = decision;
  },
  lastResponse: () => lastResponse,
  clearLastResponse: () => {
    lastResponse = null;
  },
  defineTask: (name: string, work: (payload: unknown) => Promise<void>) => {
    definedTasks.set(name, work);
  },
};

/** When it is due next; null for a time that has passed. */
export function nextDue(trigger: NotificationTrigger): number | null {
  const now = clock.now();
  switch (trigger.kind) {
    case 'now':
      return now;
    case 'date':
      // A time equal to now counts as passed.
      return trigger.atMs > now ? trigger.atMs : null;
    case 'daily':
      return nextOccurrence({ ...trigger, days: 'daily' }, now, deviceZone)?.utcMs ?? null;
    case 'weekly': {
      // The trigger counts from Sunday 1, `days` from Monday 1: Sunday 1 becomes 7, Monday 2
      // becomes 1, Saturday 7 becomes 6.
      const days = [trigger.weekday === 1 ? 7 : trigger.weekday - 1];
      return nextOccurrence({ ...trigger, days }, now, deviceZone)?.utcMs ?? null;
    }
  }
}

/** With the app in front the app decides whether the notification is shown. */
export async function deliver(notification: DeliveredNotification, isInFront: boolean) {
  // Without permission the notification is dropped, not kept for later.
  if (phoneControls().notificationPermission !== 'granted') return;
  const { request } = notification;
  if (isInFront && !(await isWanted(request))) return;
  // One with the same identifier is replaced, and the new one goes to the end.
  changeTray(({ presented }) => ({
    presented: [
      ...presented.filter((other) => other.request.identifier !== request.identifier),
      notification,
    ],
  }));
}

async function isWanted(request: NotificationRequest): Promise<boolean> {
  if (!shouldShow) return false;
  // A decision that fails counts as a no, as does having none set.
  return inTime(DECISION_MS, shouldShow(request)).catch(() => false);
}

export const deliveredNow = (notification: ScheduledNotification): DeliveredNotification => ({
  date: clock.now(),
  request: {
    identifier: notification.identifier,
    trigger: { channelId: notification.channelId },
    content: {
      title: notification.title,
      body: notification.body,
      data: notification.data,
      categoryIdentifier: notification.categoryIdentifier ?? null,
    },
  },
});

const isInFront = () => appState.current() === 'active';

/** What came due while the app was closed has been on display since then. */
function ringDue(isStarting: boolean) {
  const now = clock.now();
  const due = tray().scheduled.filter(({ dueAt }) => dueAt <= now);
  if (due.length === 0) return;
  const dueIds = due.map(({ notification }) => notification.identifier);
  // Moves the schedule on before anything is delivered. Delivering changes the tray, which calls
  // `follow` again, and an item still due would ring a second time.
  changeTray(({ scheduled }) => ({
    scheduled: scheduled.flatMap((item) => {
      if (!dueIds.includes(item.notification.identifier)) return [item];
      // Counted from now, so missed rounds don't pile up: a daily one due on Monday at 8:00 and
      // found on Wednesday at 9:00 rings once, then waits for Thursday at 8:00.
      const dueAt = nextDue(item.notification.trigger);
      return dueAt === null ? [] : [{ ...item, dueAt }];
    }),
  }));
  for (const { dueAt, notification } of due) {
    const delivered = deliveredNow(notification);
    if (isStarting) deliver({ ...delivered, date: dueAt }, false);
    else deliver(delivered, isInFront());
  }
}

function handOver(arrival: Arrival, isAppInFront: boolean) {
  if (arrival.kind === 'message') handOverMessage(arrival.data, isAppInFront);
  else handOverResponse(arrival.response, isAppInFront);
}

function handOverMessage(data: PushData, isAppInFront: boolean) {
  const { tag, channelId = null, title = null, message = null, body = 'null' } = data;
  // The tag serves as identifier, so a later message with the same tag replaces the one on
  // display. A message without `body` gets null as its data.
  const request = {
    identifier: tag ?? `message:${clock.now()}`,
    trigger: { channelId },
    content: { title, body: message, data: JSON.parse(body), categoryIdentifier: null },
  };
  // In front, only the listeners get it. Otherwise it is displayed if it has a title or a text;
  // one with neither just runs the tasks, which happens in each case.
  if (isAppInFront) messages.call(request);
  else if (title || message) deliver({ date: clock.now(), request }, false);
  runTasks({ data: { ...data, dataString: data.body } });
}

function handOverResponse(response: NotificationResponse, isAppInFront: boolean) {
  const { categoryIdentifier, data, ...content } = response.notification.request.content;
  const action = tray().categories[categoryIdentifier ?? '']?.find(
    ({ identifier }) => identifier === response.actionIdentifier,
  );
  if (action && !isAppInFront) {
    // The tasks get the data as JSON text in `dataString`, not as the object that listeners
    // receive.
    const raw = { ...content, categoryIdentifier, dataString: JSON.stringify(data) };
    const { date, request } = response.notification;
    runTasks({ ...response, notification: { date, request: { ...request, content: raw } } });
  }
  // Set before the listeners are called, so that one of them can clear it for good.
  lastResponse = response;
  responses.call(response);
}

async function runTasks(payload: unknown) {
  // At a start the app's files are still loading, and with them the tasks.
  await null;
  // A registered name without defined work is skipped.
  for (const name of tray().tasks) definedTasks.get(name)?.(payload);
}

function follow() {
  for (const arrival of takeArrivals()) handOver(arrival, isInFront());
  ringDue(false);
}

// The start comes before the subscriptions, so that `follow` can't take these first. No listener
// has been added yet, so a message treated as in front would reach nobody.
for (const arrival of takeArrivals()) handOver(arrival, false);
ringDue(true);
subscribeTray(follow);
subscribeArrivals(follow);
setInterval(follow, CHECK_MS);
