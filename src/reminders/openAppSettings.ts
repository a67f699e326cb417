import { launchIntentOrExplain } from '@/frame/kit/openOrExplain';
import { pl } from '@/text/pl';
import settings from '../../settings.json';

/** The phone's own page about this app, where its notifications are allowed. */
export const openAppSettings = () =>
  launchIntentOrExplain(
    'android.settings.APPLICATION_DETAILS_SETTINGS',
    { data: `package:${settings.androidPackage}` },
    pl.reminders.permission.settingsFailed,
  );
