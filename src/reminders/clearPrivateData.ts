import type { AccountService } from '@/account/AccountService';
import { askDiscardPendingCode } from '@/account/home/signOutQuestions';
import { isEnabled } from '@/applock/lockMachine';
import { showAlert } from '@/frame/kit/alerts';
import { confirmAction } from '@/frame/kit/confirmAction';
import { getAccountService, getAppLockService, getRemindersEngine } from '@/services';
import { pl } from '@/text/pl';
import { clearWithAccount } from './clearWithAccount';

const texts = pl.reminders.clear;

/** True when nothing private is left on the phone. */
const clearPrivateData = () => clearWithAccount(getRemindersEngine(), getAccountService());

export async function confirmClearPrivateData() {
  const account = getAccountService();
  // Without the accounts feature nobody has asked yet what the phone keeps of the account.
  if (account.getSnapshot().status === 'loading') await account.init().catch(() => undefined);

  const isSure = await confirmAction(texts.confirmTitle, consequences(account), texts.confirm);
  if (!isSure) return;
  if (account.hasUnresolvedCodes() && !(await askDiscardPendingCode(texts.pendingCodeAsk))) return;
  const cleared = await clearPrivateData().catch(() => false);
  showAlert(cleared ? texts.done : texts.failed);
}

function consequences(account: AccountService): string {
  const parts: string[] = [texts.confirmBody];
  if (account.getSnapshot().status === 'signed-in') parts.push(texts.signsOut);
  if (isEnabled(getAppLockService().getSnapshot().status)) parts.push(pl.appLock.clearKeepsLock);
  return parts.join('\n\n');
}
