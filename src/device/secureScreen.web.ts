import { failWhen, isAbsent, phoneControls } from './phone/controls';
import { changeSecureWindow, openSecureWindow } from './phone/secureWindow';
import type { SecureScreen } from './secureScreen.contract';

/** Android 13, the first that can empty the preview alone. */
const HIDES_RECENTS_FROM = 33;

openSecureWindow();

/** Only records what the phone would do: a browser can't keep anybody from taking screenshots. */
export const secureScreen = {
  setSecure: async (on) => {
    if (isAbsent('SecureScreen')) return;
    failWhen('secureScreen');
    changeSecureWindow({ isSecure: on });
  },
  setRecentsHidden: async (on) => {
    if (isAbsent('SecureScreen')) return false;
    failWhen('secureScreen');
    if (Number(phoneControls().osVersion) < HIDES_RECENTS_FROM) return false;
    changeSecureWindow({ isRecentsHidden: on });
    return true;
  },
} satisfies SecureScreen;
