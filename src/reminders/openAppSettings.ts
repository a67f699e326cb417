import { openAppSettingsOrExplain } from '@/frame/kit/openOrExplain';
import { pl } from '@/text/pl';

/** Where the member can allow notifications that the phone no longer asks about. */
export const openAppSettings = () =>
  openAppSettingsOrExplain(pl.reminders.permission.settingsFailed);
