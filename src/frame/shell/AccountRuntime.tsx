/*
 * Resumes the account once the accounts module is available, then asks for a throttled refresh,
 * and again at each return to the foreground.
 */
import { useEffect } from 'react';
import type { AccountService } from '@/account/AccountService';
import { onForeground } from '@/frame/state/onForeground';
import { getAccountService } from '@/services';
import { useModuleAvailable } from '../config/ConfigProvider';
import { resumeAccountBeforeEngine } from './resumeAccount';

const ignore = () => undefined;
/**
 * A failed refresh is swallowed here; the next return to the foreground asks again.
 */
const refresh = (account: AccountService) => account.refreshAccountThrottled().catch(ignore);

/** Keeps the member's account up to date while the feature is available. */
export function AccountRuntime() {
  const available = useModuleAvailable('accounts');
  useEffect(() => {
    if (!available) return;
    const account = getAccountService();
    resumeAccountBeforeEngine(account).then(() => refresh(account));
    // Handing back the unsubscribe function ends the foreground refreshes when the module goes off
    // or the component unmounts.
    return onForeground(() => refresh(account));
  }, [available]);
  return null;
}
