import { Alert } from 'react-native';
import type { ShowPlatformAlert } from './alert.contract';
import { alertsInTurn } from './alertsInTurn';
import { appState } from './appState';
import { noteAnsweredAlert } from './secondTap.android';

/** The phone would close an open alert, unread, as soon as another one comes. */
const alerts = alertsInTurn(({ title, message, buttons, options }) => {
  const noted = (answer?: () => void) => () => {
    noteAnsweredAlert();
    answer?.();
  };
  const notedButtons = buttons.map((button) => ({ ...button, onPress: noted(button.onPress) }));
  Alert.alert(title, message, notedButtons, { ...options, onDismiss: noted(options?.onDismiss) });
  options?.onShow?.();
});

// It drops an alert without a word that reaches it just as the member leaves the app.
appState.subscribe((state) => {
  if (state !== 'active') alerts.forgetCurrent();
});

export const showPlatformAlert: ShowPlatformAlert = alerts.show;
/** The phone goes on showing the one that is open; its buttons do nothing any more. */
export const closeAlerts = alerts.closeAll;
