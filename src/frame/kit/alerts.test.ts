import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { ShowPlatformAlert } from '@/device/alert.contract';
import type { OtherApps } from '@/device/otherApps.contract';
import { dropDeferredAlerts, flushDeferredAlerts, setAlertGate, showAlert } from './alerts';
import { launchIntentOrExplain, openedOrExplained } from './openOrExplain';

const phone = vi.hoisted(() => ({
  shown: [] as unknown[][],
  open: async () => {},
  startActivity: async () => {},
}));

vi.mock('@/device/alert', () => ({
  showPlatformAlert: ((...alert) => phone.shown.push(alert)) satisfies ShowPlatformAlert,
}));
vi.mock('@/device/otherApps', () => ({
  otherApps: {
    open: () => phone.open(),
    startActivity: () => phone.startActivity(),
  } satisfies Partial<OtherApps>,
}));

let isLocked = false;
const gate = { isBlocked: () => isLocked };
const titles = () => phone.shown.map(([title]) => title);

beforeEach(() => {
  isLocked = false;
  phone.shown = [];
});
afterEach(() => setAlertGate(null));

test('alerts raised behind the lock wait, the newest five, and come whole and in order', () => {
  showAlert('before any gate');
  setAlertGate(gate);
  isLocked = true;
  const buttons = [{ text: 'Tak', onPress: () => {} }];
  for (const number of [1, 2, 3, 4, 5, 6, 7]) showAlert(`${number}`, 'why', buttons);
  expect(titles()).toEqual(['before any gate']);

  // The gate isn't asked again: the lock flushes on its way to being open.
  flushDeferredAlerts();
  flushDeferredAlerts();
  expect(titles()).toEqual(['before any gate', '3', '4', '5', '6', '7']);
  expect(phone.shown[1]).toEqual(['3', 'why', buttons]);
});

test.each([
  ['a reset of the lock', dropDeferredAlerts],
  ['the end of the lock', () => setAlertGate(null)],
])('%s drops the waiting alerts', (_, drop) => {
  setAlertGate(gate);
  isLocked = true;
  showAlert('private');
  drop();
  flushDeferredAlerts();
  expect(titles()).toEqual([]);
});

test('an address that no app opens is explained once', async () => {
  expect(await openedOrExplained('tel:1', 'by hand')).toBe(true);
  expect(phone.shown).toEqual([]);
  phone.open = () => Promise.reject(new Error('no app'));
  expect(await openedOrExplained('tel:1', 'by hand')).toBe(false);
  expect(phone.shown).toEqual([['Nie udało się otworzyć', 'by hand']]);
});

test('one activity opens at a time, and only a real failure is explained', async () => {
  const outcomes: ((error?: object) => void)[] = [];
  phone.startActivity = () =>
    new Promise((resolve, reject) => {
      outcomes.push((error) => (error ? reject(error) : resolve()));
    });
  const launch = () => launchIntentOrExplain('insert', {}, 'by hand');
  const end = async (error?: object) => {
    outcomes.at(-1)?.(error);
    await new Promise(setImmediate);
  };

  launch();
  launch();
  expect(outcomes).toHaveLength(1);
  await end({ code: 'E_ACTIVITY_ALREADY_STARTED' });
  expect(phone.shown).toEqual([]);

  launch();
  expect(outcomes).toHaveLength(2);
  await end(new Error('no calendar'));
  expect(phone.shown).toEqual([['Nie udało się otworzyć', 'by hand']]);
});
