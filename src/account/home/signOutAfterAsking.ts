import { getPhoneClear } from '@/services';
import { pl } from '@/text/pl';
import type { AccountService } from '../AccountService';
import type { AccountFailure } from '../accountFailure';
import type { LogoutOptions, VisibleUntil } from '../SignOut';
import { askDiscardPendingCode, askStillVisible, tellSignedOut } from './signOutQuestions';

const { loggedOutKept, loggedOutCleared, loggedOutClearFailed } = pl.account.home;

/** Signs out of this phone, unless the member changes their mind at one of the questions. */
export async function signOutAfterAsking(
  service: AccountService,
  clearPrivate: boolean,
): Promise<void> {
  if (clearPrivate) {
    if (!service.hasUnresolvedCodes() || (await askDiscardPendingCode())) await clearAndTell();
    return;
  }
  const options: LogoutOptions = {};
  for (;;) {
    const answer = await service.logout(options);
    if (answer.kind === 'pending-code') {
      if (!(await askDiscardPendingCode())) return;
      options.discardPendingCode = true;
    } else if (answer.kind === 'still-visible') {
      const choice = await askStillVisible(answer.stillVisible);
      if (choice === 'stay') return;
      if (choice === 'leave') options.keepVisible = true;
      else options.hideAll = true;
    } else {
      return tellSignedOut(loggedOutKept, null);
    }
  }
}

/** Answers what the server refused, or null when there is nothing to explain. */
export async function signOutEverywhereAfterAsking(
  service: AccountService,
  pin: string,
  clearPrivate: boolean,
): Promise<AccountFailure | null> {
  const discardPendingCode = service.hasUnresolvedCodes();
  if (discardPendingCode && !(await askDiscardPendingCode())) return null;
  const { clearWish } = service;
  await (clearPrivate ? clearWish.make() : clearWish.drop());
  const answer = await service.logoutAll(pin, { discardPendingCode });
  if (answer.kind !== 'ok') {
    // To an app that is being closed the connection is lost, too: it doesn't get further than here.
    await new Promise((resolve) => setTimeout(resolve, 0));
    await clearWish.drop();
  }
  switch (answer.kind) {
    case 'pending-code':
      return null;
    case 'ok':
      if (clearPrivate) await clearAndTell(answer.stillVisible);
      else tellSignedOut(loggedOutKept, answer.stillVisible);
      return null;
    case 'ended':
      tellSignedOut(loggedOutKept, null);
      return null;
    default:
      return answer;
  }
}

/** The clear signs out, too. `knownVisible`: what is known already of who can't be hidden. */
async function clearAndTell(knownVisible: VisibleUntil = null) {
  const clear = getPhoneClear();
  const outcome = await clear.run();
  const texts = {
    done: loggedOutCleared,
    unfinished: loggedOutClearFailed,
    failed: pl.reminders.clear.failed,
  };
  tellSignedOut(texts[outcome], knownVisible ?? clear.stillVisible);
}
