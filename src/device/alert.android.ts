import { Alert } from 'react-native';
import type { ShowPlatformAlert } from './alert.contract';
import { alertsInTurn } from './alertsInTurn';
import { appState } from './appState';

/** The phone would close an open alert, unread, as soon as another one comes. */
const alerts = alertsInTurn(({ title, message, buttons, options }) => {
  Alert.alert(title, message, buttons, options);
  options?.onShow?.();
});

// It drops an alert without a word that reaches it just as the member leaves the app.
appState.subscribe((state) => {
  if (state !== 'active') alerts.forgetCurrent();
});

export const showPlatformAlert: ShowPlatformAlert = alerts.show;
/** The phone goes on showing the one that is open; its buttons do nothing any more. */
export const closeAlerts = alerts.closeAll;
