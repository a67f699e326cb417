/*
 * Renders nothing; it ties the account service to the app's life. Once the feature is available,
 * the account is resumed and then refreshed, and each return to the foreground refreshes it again,
 * with the service itself holding back reads that come too soon.
 */
import { useEffect } from 'react';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { onForeground } from '@/frame/state/onForeground';
import { getAccountService } from '@/services';
import type { AccountService } from './AccountService';
import { resumeAccountBeforeEngine } from './resumeAccount';

const ignore = () => undefined;
/**
 * Nobody waits for this promise, so a failure is swallowed here instead of surfacing as an
 * unhandled rejection.
 */
const refresh = (account: AccountService) => account.refreshAccountThrottled().catch(ignore);

/** Keeps the member's account up to date while the feature is available. */
export function AccountRuntime() {
  const available = useModuleAvailable('accounts');
  useEffect(() => {
    if (!available) return;
    const account = getAccountService();
    // The refresh waits for the resume, so it works on the session that was restored.
    resumeAccountBeforeEngine(account).then(() => refresh(account));
    // What onForeground returns becomes the effect's cleanup, so listening ends on unmount or when
    // the feature is switched off.
    return onForeground(() => refresh(account));
  }, [available]);
  return null;
}
