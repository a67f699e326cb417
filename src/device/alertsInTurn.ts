import type { AlertButton, AlertOptions, ShowPlatformAlert } from './alert.contract';

const MOST_BUTTONS = 3;

interface Alert {
  title: string;
  message?: string;
  buttons: AlertButton[];
  options?: AlertOptions;
}

/** Opens each alert once the one before it has been answered. */
export function alertsInTurn(open: (alert: Alert) => void) {
  const waiting: Alert[] = [];
  let current: Alert | null = null;

  function showNext() {
    const alert = current ? undefined : waiting.shift();
    if (!alert) return;
    current = alert;

    const answerBy = (handler?: () => void) => () => {
      if (current === alert) current = null;
      try {
        handler?.();
      } finally {
        showNext();
      }
    };
    open({
      ...alert,
      buttons: alert.buttons.map((button) => ({ ...button, onPress: answerBy(button.onPress) })),
      options: { ...alert.options, onDismiss: answerBy(alert.options?.onDismiss) },
    });
  }

  const show: ShowPlatformAlert = (title, message, buttons, options) => {
    const shown = buttons?.length ? buttons.slice(0, MOST_BUTTONS) : [{ text: 'OK' }];
    waiting.push({ title, message, buttons: shown, options });
    showNext();
  };
  return {
    show,
    /** For an alert that may never be answered: the next ones wait for it no longer. */
    forgetCurrent: () => {
      current = null;
    },
  };
}
