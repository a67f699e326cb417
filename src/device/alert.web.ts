/*
 * Shows alerts in the browser as dialogs, one at a time.
 */
import type { ShowPlatformAlert } from './alert.contract';
import { alertsInTurn } from './alertsInTurn';
import { openPhoneDialog } from './phone/dialog';

const alerts = alertsInTurn(({ title, message, buttons, options }) => {
  // The dialog goes before the answer runs, because the answer may open the next alert at once.
  const closeBefore = (answer?: () => void) => () => {
    close();
    answer?.();
  };
  options?.onShow?.();
  const close = openPhoneDialog({
    title,
    message,
    buttons: buttons.map((button) => ({ ...button, onPress: closeBefore(button.onPress) })),
    onCancel: options?.cancelable ? closeBefore(options.onDismiss) : undefined,
    idleMs: options?.idleMs,
  });
  // Lets closeAll take the dialog off the screen.
  return close;
});

export const showPlatformAlert: ShowPlatformAlert = alerts.show;
export const closeAlerts = alerts.closeAll;
