import { isEnabled } from '@/applock/lockMachine';
import { showAlert } from '@/frame/kit/alerts';
import { getAccountService, getAppLockService, getRemindersEngine } from '@/services';
import { pl } from '@/text/pl';
import { clearWithAccount } from './clearWithAccount';

const texts = pl.reminders.clear;

/** True when nothing private is left on the phone. */
export const clearPrivateData = () => clearWithAccount(getRemindersEngine(), getAccountService());

export function confirmClearPrivateData() {
  const { status } = getAppLockService().getSnapshot();
  const body = isEnabled(status)
    ? `${texts.confirmBody}\n\n${pl.appLock.clearKeepsLock}`
    : texts.confirmBody;
  showAlert(texts.confirmTitle, body, [
    { text: texts.cancel, style: 'cancel' },
    { text: texts.confirm, style: 'destructive', onPress: clearAndTell },
  ]);
}

async function clearAndTell() {
  const cleared = await clearPrivateData().catch(() => false);
  showAlert(cleared ? texts.done : texts.failed);
}
