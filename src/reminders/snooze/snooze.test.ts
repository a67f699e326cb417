/*
 * Checks putting a notification off, from the time calculation through the plan to its effect on
 * an in-memory phone. All times are fixed in Polish winter time, so results don't depend on the
 * machine's clock or zone. The last test covers the different shape in which a background task
 * receives the press.
 */
import { expect, it, vi } from 'vitest';
import type { NotificationResponse } from '@/device/notifications.contract';
import { NotificationPort } from '@/reminders/engine/NotificationPort';
import { memoryNotifications, WARSAW_WINTER } from '@/reminders/testing/createEngine';
import { snoozeAtMs, snoozePlan, snoozeResponse } from './snooze';
import { responseInTask } from './taskPayload';

// The real database needs a phone or a browser.
vi.mock('@/device/database', () => ({}));

/**
 * The offset is fixed at +01:00; the day defaults to the 14th, so times past midnight name the
 * 15th.
 */
const at = (time: string, day = 14) => Date.parse(`2026-03-${day}T${time}+01:00`);
const ID = 'rem:a:d:969e8011';

/**
 * A press that yields a plan unless a field is overridden. It was delivered at 23:59 and carries
 * no day in its data, so the day has to come from the delivery.
 */
function pressed(change: Partial<NotificationResponse['notification']['request']['content']> = {}) {
  const content = {
    title: 'Przypomnienie',
    body: 'Masz przypomnienie',
    data: { reminderId: 'a', snooze: '60' },
    categoryIdentifier: 'czytanka-bez-odsluchu',
    ...change,
  };
  const request = { identifier: ID, trigger: { channelId: 'przypomnienia' }, content };
  return { actionIdentifier: 'odloz', notification: { date: at('23:59'), request } };
}

// At 19:40 the evening is 20 minutes away and is used. At 19:50 it is only 10 minutes away, and at
// 21:10 it has passed, so both get an hour from the press.
it.each([
  ['15', '10:00', at('10:15')],
  ['180', '22:30', at('01:30', 15)],
  ['evening', '19:40', at('20:00')],
  ['evening', '19:50', at('20:50')],
  ['evening', '21:10', at('22:10')],
] as const)('puts off by %s at %s', (setting, time, expected) => {
  expect(snoozeAtMs(setting, at(time), WARSAW_WINTER)).toBe(expected);
});

it('keeps the day of the reading, also past midnight', () => {
  // The press comes at 00:05 on the 15th, yet the plan keeps 0314, the day of delivery. The hour
  // runs from the press and gives 01:05.
  expect(snoozePlan(pressed(), at('00:05', 15), WARSAW_WINTER)?.item).toMatchObject({
    id: 'odl:0314:n:b',
    atMs: at('01:05', 15),
    day: '0314',
    snooze: '60',
  });
});

// Each row breaks one condition: no title, no category, a capital in the reminder id, and a
// setting that isn't offered.
it.each([
  { title: null },
  { categoryIdentifier: null },
  { data: { reminderId: 'A', snooze: '60' } },
  { data: { reminderId: 'a', snooze: '90' } },
])('does nothing for %o', (change) => {
  expect(snoozePlan(pressed(change), at('10:00'), WARSAW_WINTER)).toBeNull();
});

it('replaces the notification by the later one, unless it is gone', async () => {
  const phone = memoryNotifications();
  const port = new NotificationPort(phone);
  const snooze = () => snoozeResponse(port, pressed(), at('23:59'), WARSAW_WINTER);
  // Nothing is shown on the phone yet, so nothing may be scheduled.
  await snooze();
  expect(phone.scheduled.size).toBe(0);

  const { date, request } = pressed().notification;
  // The same id is shown again a day later, which makes it another delivery that must be left
  // alone.
  phone.shown.set(ID, { date: date + 24 * 3_600_000, request });
  await snooze();
  expect(phone.scheduled.size).toBe(0);

  // One second apart still counts as the same delivery, so this time it is replaced.
  phone.shown.set(ID, { date: date + 1000, request });
  await snooze();
  expect([...phone.scheduled.keys()]).toEqual(['odl:0314:n:b']);
  expect(phone.shown.size).toBe(0);
});

it('reads the press as the phone hands it to a task', () => {
  const response = pressed();
  // The task's form has the data as JSON text under dataString, so the object is taken out and put
  // back as a string.
  const { data, ...content } = response.notification.request.content;
  const raw = (dataString: unknown) => ({
    ...response,
    notification: {
      ...response.notification,
      request: { ...response.notification.request, content: { ...content, dataString } },
    },
  });
  expect(responseInTask(raw(JSON.stringify(data)))).toEqual(response);
  // Broken JSON, a message without a press and an empty payload all give null.
  expect([raw('['), { data: { body: '{}' } }, null].map(responseInTask)).toEqual([
    null,
    null,
    null,
  ]);
});
