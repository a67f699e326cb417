import { otherApps } from '@/device/otherApps';
import type { ActivityParameters } from '@/device/otherApps.contract';
import { pl } from '@/text/pl';
import settings from '../../../settings.json';
import { showAlert } from './alerts';

/*
 * Handing the member over to another app. When that fails, they read the caller's explanation:
 * what failed and how to do it by hand, with the number or address written out.
 */

export async function openedOrExplained(address: string, explanation: string): Promise<boolean> {
  try {
    await otherApps.open(address);
    return true;
  } catch {
    showAlert(pl.help.openFailedTitle, explanation);
    return false;
  }
}

export function openOrExplain(address: string, explanation: string) {
  openedOrExplained(address, explanation).catch(() => {});
}

let isLaunching = false;

async function launch(action: string, parameters: ActivityParameters, explanation: string) {
  // A second tap while the other app is still opening.
  if (isLaunching) return;
  isLaunching = true;
  try {
    await otherApps.startActivity(action, parameters);
  } catch (error) {
    if ((error as { code?: unknown } | null)?.code !== 'E_ACTIVITY_ALREADY_STARTED') {
      showAlert(pl.help.openFailedTitle, explanation);
    }
  } finally {
    isLaunching = false;
  }
}

export function launchIntentOrExplain(
  action: string,
  parameters: ActivityParameters,
  explanation: string,
) {
  launch(action, parameters, explanation).catch(() => {});
}

/** The phone's own page about this app, where its notifications are allowed. */
export const openAppSettingsOrExplain = (explanation: string) =>
  launchIntentOrExplain(
    'android.settings.APPLICATION_DETAILS_SETTINGS',
    { data: `package:${settings.androidPackage}` },
    explanation,
  );
