/*
 * Keeps the launcher icon as a value in the phone controls, which can also make the module absent
 * or let reading and changing fail.
 */
import type { LauncherIcon } from './launcherIcon.contract';
import { changePhoneControls, failWhen, isAbsent, phoneControls } from './phone/controls';

export const launcherIcon = {
  isPresent: () => !isAbsent('LauncherIcon'),
  current: async () => {
    failWhen('launcherIconRead');
    return phoneControls().launcherIcon;
  },
  change: async (choice) => {
    failWhen('launcherIconChange');
    changePhoneControls({ launcherIcon: choice });
    return choice;
  },
} satisfies LauncherIcon;
