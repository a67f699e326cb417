import type { AccountService } from './AccountService';

export const ACCOUNT_RESUME_MAX_MS = 8000;

/** Settles when the account has been read or the time is up; it never fails. */
export function resumeAccountBeforeEngine(
  account: Pick<AccountService, 'init'>,
  limitMs = ACCOUNT_RESUME_MAX_MS,
): Promise<void> {
  return new Promise((resolve) => {
    const timer = setTimeout(resolve, limitMs);
    const end = () => {
      clearTimeout(timer);
      resolve();
    };
    account.init().then(end, end);
  });
}
