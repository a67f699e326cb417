import type { AccountService } from '@/account/AccountService';
import { askDiscardPendingCode, tellSignedOut } from '@/account/home/signOutQuestions';
import { isEnabled } from '@/applock/lockMachine';
import { confirmAction } from '@/frame/kit/confirmAction';
import { privateClearingProbe } from '@/frame/storage/privateKeys';
import { getAccountService, getAppLockService, getPhoneClear } from '@/services';
import { pl } from '@/text/pl';

const texts = pl.reminders.clear;

export async function confirmClearPrivateData() {
  if (getPhoneClear().isRunning.getSnapshot()) return;
  const account = getAccountService();
  // Without the accounts feature nobody has asked yet what the phone keeps of the account.
  if (account.getSnapshot().status === 'loading') await account.init().catch(() => undefined);

  const isSure = await confirmAction(texts.confirmTitle, consequences(account), texts.confirm);
  if (!isSure) return;
  if (account.hasUnresolvedCodes() && !(await askDiscardPendingCode(texts.pendingCodeAsk))) return;
  await clearPrivateData();
}

/**
 * Goes through with a clear that was interrupted, or that the app was closed before; one under way
 * tells of its own end.
 */
export async function finishClearPrivateData() {
  const isUnfinished = await privateClearingProbe()().catch(() => null);
  // A database that can't be read can't be cleared either: both wait for the next return.
  if (isUnfinished === null) return;
  if (isUnfinished || (await getAccountService().clearWish.isLeft())) {
    await (getPhoneClear().ended ?? clearPrivateData());
  }
}

async function clearPrivateData() {
  const clear = getPhoneClear();
  const outcome = await clear.run().catch(() => 'failed');
  tellSignedOut(
    outcome === 'done' ? texts.done : texts.failed,
    clear.stillVisible,
    clear.areOthersInDoubt,
  );
}

function consequences(account: AccountService): string {
  const parts: string[] = [texts.confirmBody];
  if (account.getSnapshot().status === 'signed-in') parts.push(texts.signsOut);
  if (isEnabled(getAppLockService().getSnapshot().status)) parts.push(pl.appLock.clearKeepsLock);
  return parts.join('\n\n');
}
