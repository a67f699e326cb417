/*
 * Checks which requests ScreenPrivacy sends to the phone, and in which order, as screens and the
 * app lock take and release their holds. A fake phone writes the requests down in a list that is
 * compared as a whole, so a superfluous request fails a test too. Time is faked: the release delay
 * of 300 ms passes only when a test moves the clock.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ScreenPrivacy } from './ScreenPrivacy';

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

function createPhone(hidesRecents: boolean) {
  const asked: string[] = [];
  const phone = {
    asked,
    fails: false,
    // Writes the request down before it fails, so a refused one is in the list as well. The flag
    // is read at each call, so a test can switch it on later.
    setSecure: async (on: boolean) => {
      asked.push(`secure ${on}`);
      if (phone.fails) throw new Error('no window');
    },
    setRecentsHidden: async (on: boolean) => {
      asked.push(`recents ${on}`);
      return hidesRecents;
    },
  };
  return phone;
}

test('the window stays secure from one private screen to the next and a moment longer', async () => {
  const phone = createPhone(true);
  const privacy = new ScreenPrivacy(phone);
  const leaveFirst = privacy.holdPrivateScreen();
  leaveFirst();
  // One millisecond short of the release: the next hold has to cancel a timer that is already
  // running.
  await vi.advanceTimersByTimeAsync(299);
  const leaveSecond = privacy.holdPrivateScreen();
  const leaveThird = privacy.holdPrivateScreen();
  leaveSecond();
  await vi.advanceTimersByTimeAsync(1000);
  leaveThird();
  await vi.advanceTimersByTimeAsync(299);
  expect(phone.asked).toEqual(['secure true']);
  await vi.advanceTimersByTimeAsync(1);
  expect(phone.asked).toEqual(['secure true', 'secure false']);
});

test('after a failed request the next private screen asks again', async () => {
  const phone = createPhone(true);
  const privacy = new ScreenPrivacy(phone);
  phone.fails = true;
  privacy.holdPrivateScreen();
  // Moves no time, but lets the rejection arrive, after which the applied state is unknown again.
  await vi.advanceTimersByTimeAsync(0);
  privacy.holdPrivateScreen();
  expect(phone.asked).toEqual(['secure true', 'secure true']);
});

test('the app lock empties the preview, or else secures the whole app', async () => {
  for (const [hidesRecents, released] of [
    [true, ['secure false']],
    [false, []],
  ] as const) {
    const phone = createPhone(hidesRecents);
    const privacy = new ScreenPrivacy(phone);
    privacy.holdAppLockPrivacy(false);
    privacy.holdAppLockPrivacy(true);
    privacy.holdAppLockPrivacy(true);
    await vi.advanceTimersByTimeAsync(300);
    expect(phone.asked).toEqual(['recents false', 'secure true', 'recents true', ...released]);
  }
});

test('an answer from before the lock was switched off and on releases nothing', async () => {
  const phone = createPhone(true);
  const answers: ((isHidden: boolean) => void)[] = [];
  // Holds the answers back in the order of asking: 0 for on, 1 for off, 2 for on again.
  phone.setRecentsHidden = () => new Promise((resolve) => answers.push(resolve));
  const privacy = new ScreenPrivacy(phone);
  privacy.holdAppLockPrivacy(true);
  privacy.holdAppLockPrivacy(false);
  privacy.holdAppLockPrivacy(true);
  // This answer belongs to change 1, but the lock is at change 3 by now, so the hold stays.
  answers[0]?.(true);
  await vi.advanceTimersByTimeAsync(300);
  expect(phone.asked).toEqual(['secure true']);
  answers[2]?.(true);
  await vi.advanceTimersByTimeAsync(300);
  expect(phone.asked).toEqual(['secure true', 'secure false']);
});
