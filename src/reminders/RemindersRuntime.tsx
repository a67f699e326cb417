import { useEffect } from 'react';
import { appState } from '@/device/appState';
import { resumeAccountBeforeEngine } from '@/frame/shell/resumeAccount';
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
    return appState.subscribe((state) => {
      if (state === 'active') resume();
    });
  }, []);
  return null;
}
