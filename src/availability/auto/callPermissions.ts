import { callState } from '@/device/callState';
import { showAlert } from '@/frame/kit/alerts';
import { getRemindersEngine } from '@/services';
import { pl } from '@/text/pl';

const { permissionTitle, permissionRationale, permissionAllow, permissionDeny } = pl.presence;

export interface CallPermissions {
  phone: boolean;
  notifications: boolean;
}

export async function readCallPermissions(): Promise<CallPermissions> {
  const [phone, notifications] = await Promise.all([
    callState.hasPermission().catch(() => false),
    getRemindersEngine().getPermission(),
  ]);
  return { phone, notifications: notifications === 'granted' };
}

/** Whoever has said no isn't asked at each availability, only after the next start of the app. */
let hasRefused = false;

/** The member becomes available whatever they answer. */
export async function askForCallPermissions() {
  await askForPhone().catch(() => undefined);
  await getRemindersEngine().ensurePermission();
}

async function askForPhone() {
  if (hasRefused || (await callState.hasPermission())) return;
  hasRefused = !((await explain()) && (await callState.requestPermission()));
}

/** What the app reads, and what it doesn't, before the phone asks its own question. */
function explain(): Promise<boolean> {
  return new Promise((resolve) => {
    showAlert(
      permissionTitle,
      permissionRationale,
      [
        { text: permissionDeny, style: 'cancel', onPress: () => resolve(false) },
        { text: permissionAllow, onPress: () => resolve(true) },
      ],
      { cancelable: true, onDismiss: () => resolve(false) },
    );
  });
}
