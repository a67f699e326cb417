import type { AlertButton, AlertOptions, ShowPlatformAlert } from './alert.contract';

const MOST_BUTTONS = 3;

interface Alert {
  title: string;
  message?: string;
  buttons: AlertButton[];
  options?: AlertOptions;
}

/**
 * Opens each alert once the one before it has been answered. `open` answers what takes the alert off
 * the screen, where the phone can do that.
 */
export function alertsInTurn(open: (alert: Alert) => (() => void) | undefined) {
  const waiting: Alert[] = [];
  /** The unanswered ones, each with what closes it. */
  const opened = new Map<Alert, () => void>();
  let current: Alert | null = null;

  function showNext() {
    const alert = current ? undefined : waiting.shift();
    if (!alert) return;
    current = alert;

    const answerBy = (handler?: () => void) => () => {
      // What was closed from here may still be on the screen.
      if (!opened.delete(alert)) return;
      if (current === alert) current = null;
      try {
        handler?.();
      } finally {
        showNext();
      }
    };
    const dismiss = answerBy(alert.options?.onDismiss);
    opened.set(alert, () => {
      takeAway?.();
      dismiss();
    });
    const takeAway = open({
      ...alert,
      buttons: alert.buttons.map((button) => ({ ...button, onPress: answerBy(button.onPress) })),
      options: { ...alert.options, onDismiss: dismiss },
    });
  }

  const show: ShowPlatformAlert = (title, message, buttons, options) => {
    const shown = buttons?.length ? buttons.slice(0, MOST_BUTTONS) : [{ text: 'OK' }];
    waiting.push({ title, message, buttons: shown, options });
    showNext();
  };
  return {
    show,
    /** Nobody shall answer them any more: to whoever asked, they were closed without an answer. */
    closeAll: () => {
      for (const { options } of waiting.splice(0)) options?.onDismiss?.();
      for (const close of [...opened.values()]) close();
    },
    /** For an alert that may never be answered: the next ones wait for it no longer. */
    forgetCurrent: () => {
      current = null;
    },
  };
}
