/*
 * Runs signOutAfterAsking against a fake logout and a fake alert that presses buttons from a
 * prepared list. The recorded options show what each answer added to the next try, and the
 * recorded titles show which questions came up.
 */
import { expect, test, vi } from 'vitest';
import type { ShowPlatformAlert } from '@/device/alert.contract';
import { pl } from '@/text/pl';
import type { AccountService } from '../AccountService';
import type { LogoutAnswer, LogoutOptions } from '../SignOut';
import { signOutAfterAsking } from './signOutAfterAsking';

const { pendingCodeAsk, presenceAsk, loggedOutKept } = pl.account.home;

vi.mock('@/services', () => ({}));
vi.mock('@/device/database', () => ({}));

/** The buttons that the member presses, one a question; null closes the question. */
let presses: (string | null)[] = [];
let titles: string[] = [];

vi.mock('@/frame/kit/alerts', () => ({
  showAlert: ((title, _message, buttons, options) => {
    // Recorded before the check for buttons, so the closing message, which has none, is listed too
    // but uses up no press.
    titles.push(title);
    if (!buttons) return;
    // When the list has run out this is undefined: no button matches, the question stays open and
    // the test can't finish.
    const pressed = presses.shift();
    if (pressed === null) options?.onDismiss?.();
    else buttons.find(({ text }) => text === pressed)?.onPress?.();
  }) satisfies ShowPlatformAlert,
}));

/** A code is at stake, and the first try to hide the member fails. */
async function signOut(...pressed: (string | null)[]) {
  presses = pressed;
  titles = [];
  const calls: LogoutOptions[] = [];
  const logout = async (options: LogoutOptions): Promise<LogoutAnswer> => {
    // A copy, because the caller goes on changing the same object; without it every entry would
    // show the final options.
    calls.push({ ...options });
    if (!options.discardPendingCode) return { kind: 'pending-code' };
    // Call 1 ends at the pending code and call 2 here; call 3 passes even without keepVisible, as
    // it does after a retry.
    if (!options.keepVisible && calls.length < 3) {
      return { kind: 'still-visible', stillVisible: { until: null } };
    }
    return { kind: 'ok' };
  };
  await signOutAfterAsking({ logout } as AccountService, false);
  return calls;
}

test('a member signs out only past every question, and each answer holds for the rest', async () => {
  const first = {};
  const second = { discardPendingCode: true };

  expect(await signOut(pendingCodeAsk.discard, presenceAsk.logoutAnyway)).toEqual([
    first,
    second,
    { ...second, keepVisible: true },
  ]);
  expect(titles).toEqual([pendingCodeAsk.title, presenceAsk.title, loggedOutKept]);

  expect(await signOut(pendingCodeAsk.discard, presenceAsk.retry)).toEqual([
    first,
    second,
    { ...second, hideAll: true },
  ]);
  expect(titles.at(-1)).toBe(loggedOutKept);
});

test('closing a question keeps the member signed in', async () => {
  expect(await signOut(null)).toHaveLength(1);
  expect(await signOut(pendingCodeAsk.discard, null)).toHaveLength(2);
  expect(titles).not.toContain(loggedOutKept);
});
