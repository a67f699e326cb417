/*
 * Checks which reminders the Android notifications remove, and when, over a mocked phone. The list
 * and the `hasLost` flag live in `phone`, outside the module under test, so they outlast its
 * reloading as a phone's state outlasts a restart of the app.
 */
import { beforeEach, expect, it, vi } from 'vitest';

/**
 * Vitest lifts `vi.mock` above the imports, so the state that its factories share is hoisted along
 * with it.
 */
const phone = vi.hoisted(() => ({ hasLost: true, listed: new Set<string>() }));
vi.mock('expo', () => ({
  requireOptionalNativeModule: () => ({ hasLost: () => phone.hasLost }),
}));
vi.mock('expo-task-manager', () => ({ defineTask: () => undefined }));
vi.mock('expo-notifications', () => ({
  SchedulableTriggerInputTypes: { DATE: 'date' },
  clearLastNotificationResponse: () => undefined,
  getAllScheduledNotificationsAsync: async () =>
    [...phone.listed].map((identifier) => ({ identifier })),
  cancelScheduledNotificationAsync: async (identifier: string) => phone.listed.delete(identifier),
  scheduleNotificationAsync: async ({ identifier }: { identifier: string }) =>
    phone.listed.add(identifier),
}));

const putOff = {
  identifier: 'put-off',
  title: '',
  body: '',
  data: {},
  channelId: '',
  trigger: { kind: 'date', atMs: 1 },
} as const;

/** As after a start of the app. */
async function started() {
  // Without the reset the import would answer the module loaded earlier, along with what it
  // remembers.
  vi.resetModules();
  return (await import('./notifications.android')).notifications;
}

beforeEach(() => {
  phone.hasLost = true;
  phone.listed = new Set(['daily', 'weekly']);
});

it('keeps every reminder when the phone starts the app only to put one off', async () => {
  await (await started()).schedule(putOff);
  expect([...phone.listed]).toEqual(['daily', 'weekly', 'put-off']);
});

it('removes reminders without an alarm once, before the first look', async () => {
  const notifications = await started();
  await notifications.schedule(putOff);
  expect(await notifications.scheduledIds()).toEqual(['put-off']);
  // Put back as a probe: a second removal in the same run would take it out again.
  phone.listed.add('daily');
  expect(await notifications.scheduledIds()).toEqual(['put-off', 'daily']);

  phone.hasLost = false;
  expect(await (await started()).scheduledIds()).toEqual(['put-off', 'daily']);
});
