import { showAlert } from '@/frame/kit/alerts';
import { pl } from '@/text/pl';
import type { AccountService } from '../AccountService';
import type { AccountFailure } from '../accountFailure';
import type { LogoutOptions } from '../SignOut';
import { askDiscardPendingCode, askStillVisible } from './signOutQuestions';

const { loggedOutKept, loggedOutCleared, loggedOutClearFailed } = pl.account.home;

/** `privateCleared` is null when the phone's private data was left alone. */
function loggedOutMessage(privateCleared: boolean | null): string {
  if (privateCleared === null) return loggedOutKept;
  return privateCleared ? loggedOutCleared : loggedOutClearFailed;
}

/** Signs out of this phone, unless the member changes their mind at one of the questions. */
export async function signOutAfterAsking(
  service: AccountService,
  clearPrivate: boolean,
): Promise<void> {
  const options: LogoutOptions = { clearPrivate };
  for (;;) {
    const { pendingCode, stillVisible, privateCleared } = await service.logout(options);
    if (pendingCode) {
      if (!(await askDiscardPendingCode())) return;
      options.discardPendingCode = true;
    } else if (stillVisible) {
      const choice = await askStillVisible(stillVisible.until);
      if (choice === 'stay') return;
      if (choice === 'leave') options.keepVisible = true;
    } else {
      showAlert(loggedOutMessage(privateCleared));
      return;
    }
  }
}

/** Answers what the server refused, or null when there is nothing to explain. */
export async function signOutEverywhereAfterAsking(
  service: AccountService,
  pin: string,
  clearPrivate: boolean,
): Promise<AccountFailure | null> {
  let answer = await service.logoutAll(pin, { clearPrivate });
  if (answer.kind === 'pending-code') {
    if (!(await askDiscardPendingCode())) return null;
    answer = await service.logoutAll(pin, { clearPrivate, discardPendingCode: true });
  }
  if (answer.kind === 'pending-code') return null;
  if (answer.kind !== 'ok') return answer;
  showAlert(loggedOutMessage(answer.privateCleared));
  return null;
}
