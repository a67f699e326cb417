/*
 * Renders nothing and works through three effects. The first hangs the keyboard, the alerts and
 * the open forms on the lock service, starts the lock and passes each change of the app's state to
 * it. The second waits for the way home after a reset, and the third follows the status for the
 * screen's privacy.
 */
import { useRouter } from 'expo-router';
import { useEffect } from 'react';
import { Keyboard } from 'react-native';
import { tellSignedOut } from '@/account/home/signOutQuestions';
import { appState } from '@/device/appState';
import { abandonAlerts, flushDeferredAlerts, setAlertGate } from '@/frame/kit/alerts';
import { noteUncovered } from '@/frame/kit/doubleTap';
import { abandonForms } from '@/frame/kit/useDiscardGuard';
import { getScreenPrivacy } from '@/frame/privacy/usePrivateScreen';
import { getAppLockService, getPhoneClear } from '@/services';
import { pl } from '@/text/pl';
import { isBlocking, isEnabled } from './lockMachine';
import { useAppLockStatus } from './useAppLock';

/** Ties the lock to the rest of the app: to its coming and going, its alerts and its keyboard. */
export function AppLockRuntime() {
  const router = useRouter();
  const status = useAppLockStatus();

  useEffect(() => {
    const lock = getAppLockService();
    const undo = [
      lock.onDismissKeyboard(() => Keyboard.dismiss()),
      lock.onUnlocked(noteUncovered),
      lock.onUnlocked(flushDeferredAlerts),
      lock.onReset(abandonAlerts),
      lock.onReset(abandonForms),
      () => setAlertGate(null),
    ];
    // Asks the service at each question, not the last render, so the gate is right before React
    // has caught up.
    setAlertGate({ isBlocked: () => isBlocking(lock.getSnapshot().status) });
    // Comes after the listeners above, because `mount` runs synchronously up to its first wait.
    lock.mount().catch(() => undefined);
    undo.push(
      appState.subscribe((state) => (state === 'active' ? lock.active() : lock.background())),
    );
    return () => {
      for (const step of undo) step();
    };
  }, []);

  useEffect(
    () =>
      getAppLockService().onNavigateHome(() => {
        router.dismissTo('/');
        // The reset has signed the member out.
        const { stillVisible } = getPhoneClear();
        if (stillVisible) tellSignedOut(pl.account.home.presenceAsk.title, stillVisible);
      }),
    [router],
  );

  useEffect(() => {
    // While the status is 'loading' nobody knows yet whether a code is set, so privacy stays as it
    // is.
    if (status !== 'loading') getScreenPrivacy().holdAppLockPrivacy(isEnabled(status));
  }, [status]);

  return null;
}
