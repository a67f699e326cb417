import { useEffect } from 'react';
import { onForeground } from '@/frame/state/onForeground';
import { useSnapshot } from '@/frame/state/useSnapshot';
import { getAccountService, getPushService } from '@/services';
import type { AccountPush } from './AccountPush';
import type { DevicePush } from './DevicePush';
import { setPushPresentDecision } from './pushPresentation';
import { usePushAvailable } from './usePushAvailable';

/** Keeps the registrations alive while the server offers what they are for. */
export function PushRuntime() {
  const { accounts, meetings } = usePushAvailable();
  const account = getAccountService();
  const { status } = useSnapshot(account);
  const accountId = status === 'signed-in' ? account.currentAccountId() : null;

  useEffect(() => {
    setPushPresentDecision((identifier, content) =>
      getPushService().shouldPresent(identifier, content),
    );
    return () => setPushPresentDecision(null);
  }, []);

  useEffect(() => {
    if (!accounts || accountId === null) return;
    return keepAlive(getPushService().account);
  }, [accounts, accountId]);

  useEffect(() => {
    if (!meetings) return;
    return keepAlive(getPushService().device);
  }, [meetings]);

  return null;
}

/** The server hears of the phone now, at each return to the app and when its token changes. */
function keepAlive(registration: AccountPush | DevicePush): () => void {
  const push = getPushService();
  const follow = () => {
    push.cleanTray().catch(() => undefined);
    registration.refresh();
  };
  follow();
  const stops = [
    onForeground(follow),
    push.phone.onTokenChange((token) => registration.refresh(token)),
  ];
  return () => {
    for (const stop of stops) stop();
  };
}
