import type { AlertButton, AlertOptions, ShowPlatformAlert } from './alert.contract';
import { openPhoneDialog } from './phone/dialog';

const MOST_BUTTONS = 3;

interface Raised {
  title: string;
  message?: string;
  buttons: AlertButton[];
  options?: AlertOptions;
}

const waiting: Raised[] = [];
let isShowing = false;

function showNext() {
  const alert = isShowing ? undefined : waiting.shift();
  if (!alert) return;
  isShowing = true;

  const answer = (handler?: () => void) => {
    close();
    isShowing = false;
    try {
      handler?.();
    } finally {
      showNext();
    }
  };

  const { title, message, buttons, options } = alert;
  options?.onShow?.();
  const close = openPhoneDialog({
    title,
    message,
    buttons: buttons.map(({ onPress, ...button }) => ({
      ...button,
      onPress: () => answer(onPress),
    })),
    onCancel: options?.cancelable ? () => answer(options.onDismiss) : undefined,
  });
}

export const showPlatformAlert: ShowPlatformAlert = (title, message, buttons, options) => {
  const shown = buttons?.length ? buttons.slice(0, MOST_BUTTONS) : [{ text: 'OK' }];
  waiting.push({ title, message, buttons: shown, options });
  showNext();
};
