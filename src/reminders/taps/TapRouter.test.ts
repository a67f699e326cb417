/*
 * Runs a real TapRouter over mocked callbacks and checks which routes, if any, reach `open`.
 * Before each test a new router gets its opener but no features, so a test has to tell it of them
 * before a reminder or push tap can lead anywhere. Reminders are looked up in `DEFS` unless a test
 * puts another answer in place, and push messages get the answer that the test queues. The lock is
 * a variable that tests flip, calling `openWaiting` or `dropWaiting` themselves in place of the
 * lock's events.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import type { NotificationResponse } from '@/device/notifications.contract';
import type { ModuleFlagState } from '@/frame/config/moduleFlagState';
import type { PushTap } from '@/push/pushKinds';
import type { ReminderDef } from '@/reminders/records/reminderDef';
import { WARSAW_WINTER } from '@/reminders/testing/createEngine';
import { TapRouter } from './TapRouter';

// The real database needs a phone or a browser.
vi.mock('@/device/database', () => ({}));

const OWN = {
  id: 'own',
  text: 'Oddech',
  days: 'daily',
  hour: 8,
  minute: 0,
  enabled: true,
} as const;
const DEFS: ReminderDef[] = [
  OWN,
  { ...OWN, id: 'startcall' },
  { ...OWN, id: 'linked', link: { type: 'screen', screen: 'bookmarks' } },
  { ...OWN, id: 'reading', kind: 'reading' },
  {
    ...OWN,
    id: 'presence',
    kind: 'presence',
    presence: { untilHour: 12, visibility: 'members', accountId: 'me' },
  },
];

const open = vi.fn();
const dismiss = vi.fn(async () => {});
const snooze = vi.fn(async () => {});
const pushTapped = vi.fn<() => Promise<PushTap | null>>();
const findReminder = vi.fn<(id: string) => Promise<ReminderDef | null>>();
let isLocked: boolean;
let taps: TapRouter;

const all = (state: ModuleFlagState) => taps.setFeatures(() => state);
/**
 * Serves as the delivery date, which is part of the key that tells taps apart. Two calls of
 * `tapOn` with the same identifier are thus two taps, while handling one response twice is a
 * repeat.
 */
let delivered = 0;

function tapOn(identifier: string, actionIdentifier = 'tap', data = {}): NotificationResponse {
  delivered += 1;
  const content = { title: '', body: '', data, categoryIdentifier: null };
  const trigger = { channelId: 'przypomnienia' };
  return {
    actionIdentifier,
    notification: { date: delivered, request: { identifier, trigger, content } },
  };
}

beforeEach(() => {
  // Also removes the implementations and queued answers, so the lookup has to be set after it.
  vi.resetAllMocks();
  findReminder.mockImplementation(async (id) => DEFS.find((def) => def.id === id) ?? null);
  isLocked = false;
  taps = new TapRouter({
    zone: WARSAW_WINTER,
    isLocked: () => isLocked,
    findReminder,
    snooze,
    dismiss,
    pushTapped,
  });
  taps.setOpen(open);
});

// The reading's day is "0101" because the delivery dates are small counts of milliseconds, which
// lie on 1 January 1970 in the test's zone.
it.each([
  ['rem:own:d:1', { path: '/reminders/own' }],
  ['rem:gone:d:1', { path: '/reminders' }],
  ['rem:startcall:d:1', { path: '/calls' }],
  ['rem:linked:d:1', { path: '/materials/bookmarks' }],
  ['rem:reading:d:1', { path: '/readings/today', params: { day: '0101' } }],
  ['mtg:3:14:0123abcd', { path: '/meetings/3', params: { occurrence: '14' } }],
  ['ann:20260304:0123abcd', { path: '/' }],
])('%s leads to %o', async (identifier, route) => {
  await all('enabled');
  await taps.handle(tapOn(identifier));
  expect(open.mock.calls).toEqual([[route]]);
});

it('asks whether to be available, saying when it was asked', async () => {
  await all('enabled');
  const response = tapOn('rem:presence:d:1');
  await taps.handle(response);
  const schedule = String(response.notification.date);
  const params = { schedule, direct: '0', reminder: 'presence' };
  expect(open).toHaveBeenCalledWith({ path: '/people', params });
});

it('listens to a reading that was put off, and takes it away', async () => {
  await all('enabled');
  // The delivery date would give 1 January, so "0314" has to come from the notification itself.
  const data = { reminderId: 'reading', day: '0314' };
  await taps.handle(tapOn('odl:0314:n:o', 'odsluchaj', data));
  const params = { day: '0314', listen: '1' };
  expect(open).toHaveBeenCalledWith({ path: '/readings/today', params });
  expect(dismiss).toHaveBeenCalledWith('odl:0314:n:o');
  // Putting off goes to the `snooze` callback alone and looks for no route.
  await taps.handle(tapOn('odl:0314:n:o', 'odloz', data));
  expect(snooze).toHaveBeenCalledTimes(1);
});

it('waits until the features are known, and opens a tap once', async () => {
  // The first try comes back as "later" without its key being remembered, so the held tap can
  // still be followed once the features are known. Only then does the same response count as a
  // repeat.
  const response = tapOn('rem:own:d:1');
  await taps.handle(response);
  expect(open).not.toHaveBeenCalled();
  await all('enabled');
  await taps.handle(response);
  expect(open).toHaveBeenCalledTimes(1);
  await all('disabled');
  await taps.handle(tapOn('rem:own:d:1'));
  expect(open).toHaveBeenCalledTimes(1);
});

it('opens the last of several taps at the unlock, and none after a reset', async () => {
  await all('enabled');
  isLocked = true;
  await taps.handle(tapOn('rem:own:d:1'));
  await taps.handle(tapOn('rem:gone:d:1'));
  isLocked = false;
  taps.openWaiting();
  expect(open.mock.calls).toEqual([[{ path: '/reminders' }]]);

  isLocked = true;
  await taps.handle(tapOn('rem:own:d:1'));
  // Not awaited on purpose: the tap already has its number when `dropWaiting` settles all numbers
  // so far, so the route it finds afterwards is discarded.
  const onItsWay = taps.handle(tapOn('rem:own:d:1'));
  taps.dropWaiting();
  isLocked = false;
  taps.openWaiting();
  await onItsWay;
  expect(open).toHaveBeenCalledTimes(1);
});

it('opens only the last of two taps whose reminders are still being looked up', async () => {
  await all('enabled');
  isLocked = true;
  const answers: ((def: ReminderDef | null) => void)[] = [];
  findReminder.mockImplementation(() => new Promise((resolve) => answers.push(resolve)));
  // Both lookups are underway and are answered in reverse. Tap 2 settles first but may not open
  // while tap 1 is pending; tap 1 then finds its number below the last settled one, and its end
  // lets "/calls" open.
  const handled = [taps.handle(tapOn('rem:own:d:1')), taps.handle(tapOn('rem:startcall:d:1'))];
  isLocked = false;
  taps.openWaiting();
  answers[1]?.({ ...OWN, id: 'startcall' });
  await handled[1];
  answers[0]?.(OWN);
  await handled[0];
  expect(open.mock.calls).toEqual([[{ path: '/calls' }]]);
});

it('opens nothing when the reminder cannot be read', async () => {
  await all('enabled');
  findReminder.mockRejectedValueOnce(new Error('The database fails'));
  // The rejected lookup skips the dismissal that would follow it, and `handle` catches the error,
  // so the await does not throw.
  await taps.handle(tapOn('rem:own:d:1', 'przeczytaj'));
  expect([open.mock.calls, dismiss.mock.calls]).toEqual([[], []]);
});

it('opens messages of the server that are meant for this phone, if their feature is on', async () => {
  // One answer is queued although the route is sought three times, so the router has to keep what
  // it was told at first.
  pushTapped.mockResolvedValueOnce({ kind: 'need_talk', eventId: 'e' });
  await taps.handle(tapOn('push:e'));
  await taps.setFeatures((key) => (key === 'accounts' ? 'unknown' : 'enabled'));
  expect(open).not.toHaveBeenCalled();
  await all('enabled');
  const params = { kind: 'need_talk', ref: 'e' };
  expect(open.mock.calls).toEqual([[{ path: '/people', params }]]);

  await taps.setFeatures((key) => (key === 'announcements_push' ? 'disabled' : 'enabled'));
  pushTapped.mockResolvedValueOnce({ kind: 'announcement', eventId: 'e' });
  await taps.handle(tapOn('push:e'));
  pushTapped.mockResolvedValueOnce(null);
  await taps.handle(tapOn('push:e'));
  expect(open).toHaveBeenCalledTimes(1);
});
