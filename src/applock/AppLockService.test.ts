/*
 * Runs the real lock service on a made-up phone whose storage, wall clock, monotonic clock and
 * biometric prompt the tests set by hand. Most scenes enable a lock, start a second app on the
 * same phone to get a locked one, and then compare returned outcomes, the snapshot and the stored
 * texts. What one app has learnt reaches the next through the phone alone.
 */
import { afterEach, expect, test, vi } from 'vitest';
import type { BiometricOutcome } from '@/device/biometrics.contract';
import type { AppLockService } from './AppLockService';
import {
  APP_LOCK_ATTEMPTS_KEY as ATTEMPTS,
  APP_LOCK_MARKER_KEY as MARKER,
  APP_LOCK_SECRET_KEY as SECRET,
} from './lockStore';
import { createPhone } from './testing/createPhone';

const CODE = '4821';
const WRONG = '9999';

afterEach(() => vi.useRealTimers());

/**
 * The app returned here is still unlocked, since enabling a lock does not close it. A test that
 * needs the lock screen calls `restart` next.
 */
async function phoneWithLock(timeout: 0 | 60 | 300 = 60) {
  const phone = createPhone();
  const app = phone.startApp();
  await app.mount();
  expect(await app.enable(CODE, timeout)).toBe('ok');
  return { phone, app };
}

/**
 * Builds a new service on the same phone: what the old one held in memory is gone, what is in
 * `stored` remains.
 */
async function restart(phone: ReturnType<typeof createPhone>) {
  const app = phone.startApp();
  await app.mount();
  return app;
}

const status = (app: AppLockService) => app.getSnapshot().status;

test('what is stored decides how the app starts', async () => {
  const { phone } = await phoneWithLock(300);
  const secret = phone.stored.get(SECRET) as string;
  // An empty marker is what disabling leaves, so without a secret it reads as no lock. Any other
  // marker without a secret means that something was lost, and the app stays shut as 'broken'.
  const rows: [secret: string | null, marker: string | null, expected: string][] = [
    [null, null, 'disabled'],
    [null, '', 'disabled'],
    [null, 'on', 'broken'],
    [null, '?', 'broken'],
    ['{}', '', 'broken'],
    [secret, 'on', 'locked'],
    [secret, '', 'locked'],
  ];
  for (const [storedSecret, marker, expected] of rows) {
    phone.stored.clear();
    if (storedSecret !== null) phone.stored.set(SECRET, storedSecret);
    if (marker !== null) phone.stored.set(MARKER, marker);
    expect(status(await restart(phone)), `${storedSecret} ${marker}`).toBe(expected);
    // A readable secret outweighs an empty marker, and the start writes the marker back to 'on'.
    if (expected === 'locked') expect(phone.stored.get(MARKER)).toBe('on');
  }
});

test('a wait grows, outlives a restart and yields to no clock', async () => {
  const { phone } = await phoneWithLock();
  let app = await restart(phone);
  // Three wrong codes cost no wait; the fourth brings 30 seconds and the fifth, further down, 60.
  for (let i = 1; i <= 3; i++) {
    expect(await app.unlockWithCode(WRONG)).toEqual({ kind: 'wrong', waitUntil: null });
  }
  const firstWait = { waitUntil: phone.wall + 30_000 };
  expect(await app.unlockWithCode(WRONG)).toEqual({ kind: 'wrong', ...firstWait });
  expect(app.getSnapshot()).toMatchObject({ message: 'wrong', waitSeconds: 30, ...firstWait });

  // Somebody moves the wall clock an hour on; the right code still has to wait, and costs nothing.
  phone.mono += 10_000;
  phone.wall += 3_600_000;
  const attempts = phone.stored.get(ATTEMPTS);
  // Only the 10 seconds of the monotonic clock count: 30 - 10 = 20 seconds are left, told from the
  // wall clock as it now stands.
  expect(await app.unlockWithCode(CODE)).toEqual({ kind: 'wait', waitUntil: phone.wall + 20_000 });
  expect(phone.stored.get(ATTEMPTS)).toBe(attempts);
  // Leaves the wall clock 10 seconds past the failure, level with the monotonic one, so the
  // restarted app must arrive at the first deadline again.
  phone.wall -= 3_600_000 - 10_000;

  app = await restart(phone);
  expect(await app.unlockWithCode(CODE)).toEqual({ kind: 'wait', ...firstWait });
  // A clock set back by a day must not turn seconds into a day.
  phone.wall -= 86_400_000;
  // By subtraction alone the wait would be a day and 20 seconds; it is held to the full 30 seconds
  // of this step.
  expect(await app.unlockWithCode(CODE)).toEqual({ kind: 'wait', waitUntil: phone.wall + 30_000 });

  phone.pass(30);
  expect(await app.unlockWithCode(WRONG)).toEqual({
    kind: 'wrong',
    waitUntil: phone.wall + 60_000,
  });
  phone.pass(60);
  expect(await app.unlockWithCode(CODE)).toEqual({ kind: 'ok' });
  expect(status(app)).toBe('unlocked');
  expect(JSON.parse(phone.stored.get(ATTEMPTS) as string).failures).toBe(0);
});

test('an attempt is on record before its outcome is known', async () => {
  const { phone } = await phoneWithLock();
  const app = await restart(phone);

  const check = app.unlockWithCode(CODE);
  // The first call has moved the phase to 'checking' before its first wait, so the second is
  // turned away at once.
  expect(await app.unlockWithCode(CODE)).toBe('stale');
  app.background();
  expect(app.getSnapshot()).toMatchObject({ status: 'locked', phase: 'code' });
  // The code was right, but the app went to the background during the check, so the result opens
  // nothing.
  expect(await check).toBe('stale');
  expect(status(app)).toBe('locked');

  // An attempt that cannot be written down is not judged, even with the right code.
  phone.unwritable.add(ATTEMPTS);
  expect(await app.unlockWithCode(CODE)).toEqual({ kind: 'failed' });
  expect(app.getSnapshot().message).toBe('checkFailed');

  phone.unwritable.clear();
  // A spoilt record of attempts costs a wait of 30 seconds; reading it as no failures would make
  // spoiling it worthwhile.
  phone.stored.set(ATTEMPTS, '{}');
  expect(await app.unlockWithCode(CODE)).toEqual({ kind: 'wait', waitUntil: phone.wall + 30_000 });

  phone.stored.delete(SECRET);
  expect(await app.unlockWithCode(CODE)).toEqual({ kind: 'failed' });
  // The call returns before the service has looked at the storage again, hence the waiting for
  // 'broken'.
  await vi.waitFor(() => expect(status(app)).toBe('broken'));
});

test('settings change with the right code, and a failed save changes nothing', async () => {
  const { phone, app } = await phoneWithLock();
  // A lock that is on refuses `enable`, which would otherwise replace the code without asking for
  // the current one.
  expect(await app.enable('5555', 0)).toBe('failed');
  expect(await app.changeCode(WRONG, '7305')).toMatchObject({ kind: 'wrong' });

  const before = phone.stored.get(SECRET);
  phone.unwritable.add(SECRET);
  expect(await app.changeCode(CODE, '7305')).toBe('saveFailed');
  expect(await app.changeTimeout(0)).toBe('failed');
  expect(await app.disable(CODE)).toBe('saveFailed');
  expect(phone.stored.get(SECRET)).toBe(before);
  expect(app.getSnapshot()).toMatchObject({ status: 'unlocked', timeout: 60 });
  phone.unwritable.clear();

  expect(await app.enableBiometric(WRONG)).toMatchObject({ kind: 'wrong' });
  expect(app.getSnapshot().biometric).toBe(false);
  expect(await app.enableBiometric(CODE)).toEqual({ kind: 'ok' });
  expect(await app.changeTimeout(300)).toBe('ok');
  expect(await app.changeCode(CODE, '7305')).toEqual({ kind: 'ok' });
  expect(app.getSnapshot()).toMatchObject({ timeout: 300, biometric: true });
  expect(await app.disableBiometric()).toBe('ok');

  const restarted = await restart(phone);
  expect(restarted.getSnapshot()).toMatchObject({ timeout: 300, biometric: false });
  // The new app is locked, and settings change only in an unlocked one.
  expect(await restarted.changeTimeout(0)).toBe('failed');
  expect(await restarted.unlockWithCode('7305')).toEqual({ kind: 'ok' });
  expect(await restarted.disable('7305')).toEqual({ kind: 'ok' });
  expect([...phone.stored]).toEqual([[MARKER, '']]);

  phone.unwritable.add(ATTEMPTS);
  expect(await restarted.enable(CODE, 60)).toBe('failed');
  // The failed attempt leaves neither a secret nor a marker of 'on', which the next start would
  // take for a lock.
  expect([...phone.stored]).toEqual([[MARKER, '']]);
});

test('biometrics open the app, but never during a wait or for a prompt of before', async () => {
  const { phone, app: first } = await phoneWithLock();
  await first.enableBiometric(CODE);
  const app = await restart(phone);
  // Counts from here on are of unlock prompts alone, without the one that enabling needed.
  phone.prompts = 0;

  phone.readBiometrics = async () => 'cancel';
  app.autoBiometric();
  await vi.waitFor(() => expect(app.getSnapshot().phase).toBe('code'));
  // Still the same entry into 'locked', so no second prompt opens by itself after the cancelled
  // one.
  app.autoBiometric();
  expect(phone.prompts).toBe(1);

  // Keeps the prompt open until the test answers it, here after the app has gone to the
  // background.
  let answer: (outcome: BiometricOutcome) => void = () => undefined;
  phone.readBiometrics = () =>
    new Promise((resolve) => {
      answer = resolve;
    });
  const late = app.unlockWithBiometric();
  await vi.waitFor(() => expect(phone.prompts).toBe(2));
  app.background();
  expect(phone.cancelledPrompts).toBeGreaterThan(0);
  answer('ok');
  expect(await late).toBe('stale');
  expect(status(app)).toBe('locked');

  for (let i = 0; i < 4; i++) await app.unlockWithCode(WRONG);
  const restarted = await restart(phone);
  expect(await restarted.unlockWithBiometric()).toBe('wait');
  expect(restarted.getSnapshot().waitSeconds).toBe(30);
  // The wait is found in the storage before a prompt opens, so the count stays at 2.
  expect(phone.prompts).toBe(2);

  phone.pass(30);
  // Stands for the lock screen's countdown, which reports the end of the wait.
  restarted.clearWait();
  phone.readBiometrics = async () => 'ok';
  expect(await restarted.unlockWithBiometric()).toBe('ok');
  expect(status(restarted)).toBe('unlocked');
  expect(JSON.parse(phone.stored.get(ATTEMPTS) as string).failures).toBe(0);

  restarted.background();
  // Sixty seconds away reach the timeout of 60, so the return locks the app.
  phone.pass(60);
  restarted.active();
  phone.availability = 'notEnrolled';
  expect(await restarted.unlockWithBiometric()).toBe('unavailable');
  expect(restarted.getSnapshot()).toMatchObject({ status: 'locked', biometricBlocked: true });
});

test('a forgotten code opens the app only once everything private is gone', async () => {
  const { phone } = await phoneWithLock(300);
  const app = await restart(phone);
  const log: string[] = [];
  const write = (text: string) => () => log.push(`${text} ${status(app)}`);
  // Added first and throwing, it shows that the listeners after it are still called.
  app.onReset(() => {
    throw new Error('a listener of its own trouble');
  });
  app.onReset(write('drop'));
  app.onNavigateHome(write('home'));
  app.onUnlocked(write('open'));

  phone.clearPrivateData = async () => {
    write(`clear with marker ${phone.stored.get(MARKER)}`)();
    return false;
  };
  // Without a request before it, a confirmation does nothing.
  await app.confirmForgot();
  expect(log).toEqual([]);
  app.requestForgot();
  await app.confirmForgot();
  // The drop still sees 'locked', as it comes before the new state is published. The marker
  // already says 'reset' when the clearing starts.
  expect(log).toEqual(['drop locked', 'clear with marker reset resetting']);
  expect(app.getSnapshot()).toMatchObject({ reset: 'failed', message: 'resetFailed' });
  expect(phone.stored.has(SECRET)).toBe(true);

  const left = new Map(phone.stored);
  const done = { status: 'disabled', timeout: 60, notice: 'resetDone' };
  phone.clearPrivateData = async () => true;
  log.length = 0;
  await app.retry();
  // A retry starts from 'resetting', so the drop logs that status this time. The way home comes
  // before what waited for the unlock.
  expect(log).toEqual(['drop resetting', 'home disabled', 'open disabled']);
  expect(app.getSnapshot()).toMatchObject(done);
  expect([...phone.stored]).toEqual([[MARKER, '']]);
  app.dismissNotice();
  expect(app.getSnapshot().notice).toBeNull();

  // Had the phone ended the app after the failure, the next start would go on by itself.
  for (const [key, value] of left) phone.stored.set(key, value);
  expect((await restart(phone)).getSnapshot()).toMatchObject(done);
  expect([...phone.stored]).toEqual([[MARKER, '']]);
});

test('a slow start says so and still ends well', async () => {
  vi.useFakeTimers();
  const { phone } = await phoneWithLock();
  let answer = () => {};
  phone.reading = new Promise((resolve) => {
    answer = resolve;
  });
  const app = phone.startApp();
  const mounted = app.mount();
  // One millisecond short of the limit of 5000, then exactly on it.
  await vi.advanceTimersByTimeAsync(4999);
  expect(app.getSnapshot().slow).toBe(false);
  await vi.advanceTimersByTimeAsync(1);
  expect(app.getSnapshot()).toMatchObject({ status: 'loading', slow: true });
  answer();
  await mounted;
  expect(app.getSnapshot()).toMatchObject({ status: 'locked', slow: false });
});
