import { useEffect } from 'react';
import { resumeAccountBeforeEngine } from '@/frame/shell/resumeAccount';
import { onForeground } from '@/frame/state/onForeground';
import { getAccountService, getPrivateData } from '@/services';

/** Finishes a private-data clear that was interrupted, at the start and at every return. */
export function RemindersRuntime() {
  useEffect(() => {
    // The account ends its session on the server while it still has the secrets for that.
    const accountRead = resumeAccountBeforeEngine(getAccountService());
    const resume = () => {
      accountRead.then(() => getPrivateData().resume()).catch(() => undefined);
    };
    resume();
    return onForeground(resume);
  }, []);
  return null;
}
