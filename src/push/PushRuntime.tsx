/*
 * Runs the side effects of push messages while mounted, and draws nothing. One effect hands the
 * decision about showing a message to the push service, and two hooks keep the account's and the
 * phone's registrations fresh through the shared keepAlive. Each effect undoes its own wiring when
 * its inputs change or the component goes.
 */
import { useEffect } from 'react';
import { onForeground } from '@/frame/state/onForeground';
import { useSnapshot } from '@/frame/state/useSnapshot';
import { useMeetingsData } from '@/meetings/view/MeetingsProvider';
import { getAccountService, getPushService, getRemindersEngine } from '@/services';
import type { AccountPush } from './AccountPush';
import type { DevicePush } from './DevicePush';
import { setPushPresentDecision } from './pushPresentation';
import { usePush } from './usePush';
import { usePushAvailable } from './usePushAvailable';

const ignore = () => undefined;

/** Keeps push messages in step with the account, the meetings and what the server offers. */
export function PushRuntime() {
  useEffect(() => {
    setPushPresentDecision((request) => getPushService().shouldPresent(request));
    return () => setPushPresentDecision(null);
  }, []);
  useAccountPush();
  useMeetingsPush();
  return null;
}

function useAccountPush() {
  const { accounts } = usePushAvailable();
  const account = getAccountService();
  const { status } = useSnapshot(account);
  // Null unless signed in, so signing out stops the effect below and another account starts it
  // anew.
  const accountId = status === 'signed-in' ? account.currentAccountId() : null;
  useEffect(() => {
    if (accounts && accountId !== null) return keepAlive(getPushService().account);
  }, [accounts, accountId]);
}

function useMeetingsPush() {
  const { meetings: isAvailable } = usePushAvailable();
  const { snapshot, service: push } = usePush();
  const { state, service: meetings } = useMeetingsData();
  const isWatching = isAvailable && snapshot.deviceKinds.includes('meetings_changed');
  // Undefined until meetings have been fetched. After that, a new checkedAt reruns the effect that
  // marks them as seen.
  const fetchedAt = state.fetched ? state.stored?.checkedAt : undefined;

  useEffect(() => {
    if (!isAvailable) return;
    // Has to be in place for keepAlive, which cleans the tray at once: the service skips updating
    // meetings while no refresh is set.
    push.setMeetingsRefresh(() => meetings.refresh({ force: true }));
    const stop = keepAlive(push.device);
    return () => {
      push.setMeetingsRefresh(null);
      stop();
    };
  }, [isAvailable, push, meetings]);

  useEffect(() => {
    if (!isWatching) return;
    const engine = getRemindersEngine();
    engine.setFavoritesListener((slotIds) => {
      push.device.watchMeetings(slotIds).catch(ignore);
    });
    return () => {
      engine.setFavoritesListener(null);
    };
  }, [isWatching, push]);

  useEffect(() => {
    if (isWatching && fetchedAt !== undefined) push.device.markMeetingsSeen().catch(ignore);
  }, [isWatching, fetchedAt, push]);
}

/** The server hears of the phone now, at each return to the app and when its token changes. */
function keepAlive(registration: AccountPush | DevicePush): () => void {
  const push = getPushService();
  const follow = () => {
    push.cleanTray().catch(ignore);
    registration.refresh();
  };
  // Without this first call, nothing would be refreshed until the app next came to the foreground.
  follow();
  const stops = [
    onForeground(follow),
    push.phone.onTokenChange((token) => registration.refresh(token)),
  ];
  return () => {
    for (const stop of stops) stop();
  };
}
