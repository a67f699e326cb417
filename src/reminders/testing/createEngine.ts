/*
 * Gives tests a phone's notifications in memory and a reminders engine that runs over them.
 * Scheduled and presented notifications are kept in two maps, which the fake's methods change and
 * a test can read or fill directly. Engines made over the same phone share these maps, as after a
 * restart of the app, while each call makes its own store and clock.
 */
import { vi } from 'vitest';
import type {
  DeliveredNotification,
  Notifications,
  ScheduledNotification,
} from '@/device/notifications.contract';
import { memoryStore } from '@/frame/testing/memoryStore';
import type { Zone } from '@/frame/time/wallClock';
import { NotificationPort } from '@/reminders/engine/NotificationPort';
import { RemindersEngine } from '@/reminders/engine/RemindersEngine';

/** A phone's notifications whose records a test can read, set and make fail. */
export function memoryNotifications() {
  const scheduled = new Map<string, ScheduledNotification>();
  const presented = new Map<string, DeliveredNotification>();
  const failing = { schedule: false, list: false, dismiss: false };
  // Read at each call, so a test can switch a fault on and off midway. "schedule" also covers
  // cancelling, and "list" covers both lists.
  const failWhen = (fault: keyof typeof failing) => {
    if (failing[fault]) throw new Error(`The phone's ${fault} fails`);
  };
  // Stands for the phone's delivery, which does not happen by itself here. The scheduled record
  // stays, and a second notification with the same identifier replaces the first.
  const show = (notification: ScheduledNotification, date: number) => {
    const { identifier, channelId, title, body, data, categoryIdentifier = null } = notification;
    const content = { title, body, data, categoryIdentifier };
    presented.set(identifier, { date, request: { identifier, trigger: { channelId }, content } });
  };
  const notifications = {
    scheduledIds: async () => {
      failWhen('list');
      return [...scheduled.keys()];
    },
    schedule: vi.fn(async (notification: ScheduledNotification) => {
      // Fails before the map changes, so the records stay as they were.
      failWhen('schedule');
      scheduled.set(notification.identifier, notification);
    }),
    cancel: async (id: string) => {
      failWhen('schedule');
      scheduled.delete(id);
    },
    presented: async () => {
      failWhen('list');
      return [...presented.values()];
    },
    dismiss: async (id: string) => {
      failWhen('dismiss');
      presented.delete(id);
    },
    setChannel: async () => {},
    setCategory: async () => {},
    permission: async () => 'granted' as const,
    requestPermission: async () => 'granted' as const,
    setForegroundDecision: () => {},
    onMessage: () => () => {},
    lastResponse: () => null,
    clearLastResponse: () => {},
    onResponse: () => () => {},
    defineTask: () => {},
    registerTask: async () => {},
  } satisfies Notifications;
  // The map goes out as `shown` because `presented` is already the method that lists it.
  return { ...notifications, scheduled, shown: presented, show, failing };
}

/**
 * One hour ahead at any instant, so no change to summer time occurs.
 */
export const WARSAW_WINTER: Zone = { offsetMinutesAt: () => 60 };

interface EngineParts {
  rows?: Record<string, string>;
  clearAccountSecrets?: () => Promise<void>;
  accountSecretsEmpty?: () => Promise<boolean>;
}

/** An engine as a start of the app makes it, over the given phone. */
export function createEngine(
  phone: ReturnType<typeof memoryNotifications>,
  {
    rows = {},
    clearAccountSecrets = async () => {},
    accountSecretsEmpty = async () => true,
  }: EngineParts = {},
) {
  const store = memoryStore(rows);
  // An object, because the engine reads `now` from it at each call: a test moves time by assigning
  // to it.
  const clock = { now: Date.parse('2026-03-04T12:00:00+01:00') };
  const engine = new RemindersEngine({
    store,
    port: new NotificationPort(phone),
    clearAccountSecrets,
    accountSecretsEmpty,
    now: () => clock.now,
    zone: WARSAW_WINTER,
  });
  return { engine, store, clock };
}
