/*
 * Mounts with no view of its own and passes the app's state on to the reminders engine. Remote
 * config becomes flags, the account's identity becomes the presence account, and a meetings offer
 * is handed on once there is one. Each goes through its own effect, so a change in one doesn't
 * send the others again. All effects go through one helper, which holds them back until the
 * account and an unfinished clear have been seen to.
 */
import { useEffect } from 'react';
import { accountIdentity } from '@/account/accountViews';
import { resumeAccountBeforeEngine } from '@/account/resumeAccount';
import { finishClearPrivateData } from '@/clearing/clearPrivateData';
import { useConfigSettled, useRemoteConfig } from '@/frame/config/ConfigProvider';
import { once } from '@/frame/state/once';
import { onForeground } from '@/frame/state/onForeground';
import { useSnapshot } from '@/frame/state/useSnapshot';
import { getAccountService, getRemindersEngine } from '@/services';
import type { RemindersEngine } from './engine/RemindersEngine';
import { reminderFlags } from './reminderFlags';
import { registerSnoozeTask } from './snooze/backgroundTask';
import { useTapRouting } from './taps/useTapRouting';
import { useMeetingsOffer } from './useMeetingsOffer';

/** A clear that was interrupted comes before all else: the engine would finish it in silence. */
const phoneReady = once(async () => {
  await resumeAccountBeforeEngine(getAccountService());
  await finishClearPrivateData();
});

/**
 * Fire and forget: the engine is fetched only after phoneReady, and a failure of either is
 * swallowed, since no caller waits for an answer.
 */
const tellEngine = (tell: (engine: RemindersEngine) => Promise<unknown>) => {
  phoneReady()
    .then(() => tell(getRemindersEngine()))
    .catch(() => undefined);
};

/** Tells the reminders engine what they depend on, and has it look again at every return. */
export function RemindersRuntime() {
  const config = useRemoteConfig();
  const isSettled = useConfigSettled();
  const account = getAccountService();
  useSnapshot(account);
  const identity = accountIdentity(account);
  // Null stands for loading too, so the effect below must look at the kind before it passes this
  // on.
  const presenceAccount = identity.kind === 'known' ? identity.accountId : null;

  useEffect(() => {
    tellEngine((engine) => engine.reconcile());
    return onForeground(() =>
      tellEngine(async (engine) => {
        // Awaited first, so that the engine looks at the phone only after this has ended.
        await finishClearPrivateData();
        await engine.reconcile();
      }),
    );
  }, []);
  useEffect(
    () => tellEngine((engine) => engine.setFlags(reminderFlags(config, isSettled))),
    [config, isSettled],
  );
  useEffect(() => {
    // Telling null here would pass for an account that is known to be absent.
    if (identity.kind === 'loading') return;
    tellEngine((engine) => engine.setPresenceAccount(presenceAccount));
  }, [identity.kind, presenceAccount]);
  const meetings = useMeetingsOffer();
  useEffect(() => {
    if (meetings) tellEngine((engine) => engine.offerMeetingsSet(meetings));
  }, [meetings]);

  useTapRouting();
  useEffect(() => {
    registerSnoozeTask();
  }, []);
  return null;
}
