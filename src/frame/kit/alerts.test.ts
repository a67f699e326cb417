/*
 * Tests when alerts are shown, held back, repeated or dropped, and when a failed opening of
 * another app is explained. A fake phone stands in for the device modules: tests move its clock,
 * change its state and fire the callbacks of the last alert shown. The clock and replaced
 * functions carry over from test to test; the list of shown alerts and the lock are reset.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { ShowPlatformAlert } from '@/device/alert.contract';
import type { AppState } from '@/device/appState.contract';
import type { OtherApps } from '@/device/otherApps.contract';
import {
  abandonAlerts,
  dropDeferredAlerts,
  flushDeferredAlerts,
  setAlertGate,
  showAlert,
} from './alerts';
import { launchIntentOrExplain, openedOrExplained } from './openOrExplain';

/**
 * Vitest moves `vi.mock` calls above the imports, so what their factories use has to be hoisted
 * too.
 */
const phone = vi.hoisted(() => ({
  now: 0,
  state: 'active' as AppState,
  listeners: new Set<(state: AppState) => void>(),
  shown: [] as Parameters<ShowPlatformAlert>[],
  open: async () => {},
  startActivity: async () => {},
}));

vi.mock('@/device/alert', () => ({
  showPlatformAlert: ((...alert) => phone.shown.push(alert)) satisfies ShowPlatformAlert,
  // Closing counts as a dismissal of the last alert shown.
  closeAlerts: () => phone.shown.at(-1)?.[3]?.onDismiss?.(),
}));
vi.mock('@/device/appState', () => ({
  appState: {
    current: () => phone.state,
    subscribe: (listener: (state: AppState) => void) => {
      phone.listeners.add(listener);
      return () => phone.listeners.delete(listener);
    },
  },
}));
vi.mock('@/device/clock', () => ({ clock: { monotonicNow: () => phone.now } }));
vi.mock('@/device/otherApps', () => ({
  otherApps: {
    open: () => phone.open(),
    startActivity: () => phone.startActivity(),
  } satisfies Partial<OtherApps>,
}));

let isLocked = false;
/**
 * Reads the variable at each call, so a test can lock and unlock without setting a new gate.
 */
const gate = { isBlocked: () => isLocked };
const titles = () => phone.shown.map(([title]) => title);
const explanations = () => phone.shown.map(([title, message]) => [title, message]);
/**
 * Tells the last alert that it is now on the screen, which starts its half second.
 */
const appear = () => phone.shown.at(-1)?.[3]?.onShow?.();

beforeEach(() => {
  isLocked = false;
  phone.shown = [];
});
// Taking the gate away also drops waiting alerts, so none leaks into the next test.
afterEach(() => setAlertGate(null));

test('alerts raised behind the lock wait, the newest five, and come whole and in order', () => {
  showAlert('before any gate');
  setAlertGate(gate);
  isLocked = true;
  const buttons = [{ text: 'Tak', onPress: () => {} }];
  // Seven are raised and five kept, so 1 and 2 fall out.
  for (const number of [1, 2, 3, 4, 5, 6, 7]) showAlert(`${number}`, 'why', buttons);
  expect(titles()).toEqual(['before any gate']);

  // The gate isn't asked again: the lock flushes on its way to being open.
  flushDeferredAlerts();
  // The second flush shows that the first one emptied the queue; otherwise 3 to 7 would come
  // twice.
  flushDeferredAlerts();
  expect(titles()).toEqual(['before any gate', '3', '4', '5', '6', '7']);
  expect(phone.shown[1]?.slice(0, 3)).toMatchObject(['3', 'why', [{ text: 'Tak' }]]);
});

test('alerts raised behind another app wait for the return, and then for the lock', () => {
  const turnTo = (state: AppState) => {
    phone.state = state;
    // Goes through a copy, as a listener may unsubscribe while it is being called.
    for (const listener of [...phone.listeners]) listener(state);
  };
  setAlertGate(gate);
  turnTo('background');
  showAlert('done meanwhile');
  // A flush from the lock must not show anything while another app is in front.
  flushDeferredAlerts();
  expect(titles()).toEqual([]);
  turnTo('active');
  expect(titles()).toEqual(['done meanwhile']);

  turnTo('background');
  showAlert('private');
  // The lock closes during the absence, so the return alone isn't enough and the alert waits on
  // for a flush.
  isLocked = true;
  turnTo('active');
  expect(titles()).toEqual(['done meanwhile']);
  isLocked = false;
  flushDeferredAlerts();
  expect(titles()).toEqual(['done meanwhile', 'private']);
});

test.each([
  ['a reset of the lock', dropDeferredAlerts],
  ['the end of the lock', () => setAlertGate(null)],
])('%s drops the waiting alerts', (_, drop) => {
  setAlertGate(gate);
  isLocked = true;
  showAlert('private');
  drop();
  // Would bring the alert up if it were still waiting.
  flushDeferredAlerts();
  expect(titles()).toEqual([]);
});

test('nothing closes a question in its first half second', () => {
  const answers: string[] = [];
  const answer = (text: string) => () => void answers.push(text);
  const press = () => phone.shown.at(-1)?.[2]?.[0]?.onPress?.();
  const touchBeside = () => phone.shown.at(-1)?.[3]?.onDismiss?.();
  showAlert('sure?', undefined, [{ text: 'yes', onPress: answer('yes') }], {
    cancelable: true,
    onDismiss: answer('nothing'),
  });
  // These five seconds pass before the alert appears and must not count towards its half second.
  phone.now += 5000;
  // It may have waited behind other alerts.
  appear();
  // At 499 ms the press is too early: no answer is given and the question is shown a second time.
  phone.now += 499;
  press();
  expect(titles()).toEqual(['sure?', 'sure?']);

  appear();
  phone.now += 499;
  touchBeside();
  // A touch beside it at 499 ms does the same, which makes three showings and still no answer.
  expect([answers, titles().length]).toEqual([[], 3]);
  appear();
  // Exactly 500 ms is enough, so the press and the dismissal both get through.
  phone.now += 500;
  press();
  touchBeside();
  expect([answers, titles().length]).toEqual([['yes', 'nothing'], 3]);

  appear();
  // The alert has just appeared and the clock stands still, yet abandoning it dismisses it at
  // once: a third answer and no fourth showing.
  abandonAlerts();
  expect([answers.length, titles().length]).toEqual([3, 3]);
});

test('an address that no app opens is explained once', async () => {
  expect(await openedOrExplained('tel:1', 'by hand')).toBe(true);
  expect(phone.shown).toEqual([]);
  phone.open = () => Promise.reject(new Error('no app'));
  expect(await openedOrExplained('tel:1', 'by hand')).toBe(false);
  expect(explanations()).toEqual([['Nie udało się otworzyć', 'by hand']]);
});

test('one activity opens at a time, and only a real failure is explained', async () => {
  const outcomes: ((error?: object) => void)[] = [];
  // Stays pending until the test settles it, as an activity does while it is open.
  phone.startActivity = () =>
    new Promise((resolve, reject) => {
      outcomes.push((error) => (error ? reject(error) : resolve()));
    });
  const launch = () => launchIntentOrExplain('insert', {}, 'by hand');
  const end = async (error?: object) => {
    outcomes.at(-1)?.(error);
    // Lets the promise handlers run before the test looks at the result.
    await new Promise(setImmediate);
  };

  launch();
  // Does nothing, because the first activity is still open.
  launch();
  expect(outcomes).toHaveLength(1);
  // This code isn't explained to the member, but it does end the launch, so the next one gets
  // through.
  await end({ code: 'E_ACTIVITY_ALREADY_STARTED' });
  expect(phone.shown).toEqual([]);

  launch();
  expect(outcomes).toHaveLength(2);
  await end(new Error('no calendar'));
  expect(explanations()).toEqual([['Nie udało się otworzyć', 'by hand']]);
});
