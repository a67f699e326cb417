import type { AccountService } from '@/account/AccountService';
import { askDiscardPendingCode, tellSignedOut } from '@/account/home/signOutQuestions';
import { isEnabled } from '@/applock/lockMachine';
import { confirmAction } from '@/frame/kit/confirmAction';
import { sharedPrivateStore } from '@/frame/storage/keyValueStore';
import { clearWishKey, privateClearingProbe } from '@/frame/storage/privateKeys';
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

/** Goes through with a clear that was interrupted; one under way tells of its own end. */
export async function finishClearPrivateData() {
  const isUnfinished = await privateClearingProbe()().catch(() => false);
  if (isUnfinished) await (getPhoneClear().ended ?? clearPrivateData());
}

/** For the start of the app, which was closed while the member was being signed out. */
export async function keepClearWish() {
  const wish = await sharedPrivateStore()
    .get(clearWishKey())
    .catch(() => null);
  if (wish === '1') await clearPrivateData();
}

async function clearPrivateData() {
  const clear = getPhoneClear();
  const outcome = await clear.run().catch(() => 'failed');
  tellSignedOut(outcome === 'done' ? texts.done : texts.failed, clear.stillVisible);
}

function consequences(account: AccountService): string {
  const parts: string[] = [texts.confirmBody];
  if (account.getSnapshot().status === 'signed-in') parts.push(texts.signsOut);
  if (isEnabled(getAppLockService().getSnapshot().status)) parts.push(pl.appLock.clearKeepsLock);
  return parts.join('\n\n');
}
