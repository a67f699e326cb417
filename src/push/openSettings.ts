import { launchIntentOrExplain } from '@/frame/kit/openOrExplain';
import { pl } from '@/text/pl';
import settings from '../../settings.json';

/** Where the member can allow notifications that the phone no longer asks about. */
export const openSettings = () =>
  launchIntentOrExplain(
    'android.settings.APPLICATION_DETAILS_SETTINGS',
    { data: `package:${settings.androidPackage}` },
    pl.push.settingsFailed,
  );
