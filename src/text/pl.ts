import { about } from './about';
import { account } from './account';
import { accounts } from './accounts';
import { announcements } from './announcements';
import { appLock } from './appLock';
import { appName } from './appName';
import { avatars } from './avatars';
import { back } from './back';
import { calls } from './calls';
import { catalog } from './catalog';
import { common } from './common';
import { contacts } from './contacts';
import { content } from './content';
import { daycounter } from './daycounter';
import { feedback } from './feedback';
import { gratitude } from './gratitude';
import { help } from './help';
import { launcherIcon } from './launcherIcon';
import { listen } from './listen';
import { meetingEvents } from './meetingEvents';
import { meetingPanel } from './meetingPanel';
import { meetings } from './meetings';
import { moderation } from './moderation';
import { notices } from './notices';
import { people } from './people';
import { placeholders } from './placeholders';
import { presence } from './presence';
import { presenceSchedule } from './presenceSchedule';
import { push } from './push';
import { pushSettings } from './pushSettings';
import { readings } from './readings';
import { reminders } from './reminders';
import { reveal } from './reveal';
import { safety } from './safety';
import { selfcheck } from './selfcheck';
import { settings } from './settings';
import { soon } from './soon';
import { sponsorship } from './sponsorship';
import { starter } from './starter';
import { tabs } from './tabs';
import { today } from './today';
import { update } from './update';
import { workshops } from './workshops';
import { workshopsAdmin } from './workshopsAdmin';
import { zones } from './zones';

/** Every text that the app shows, speaks or hands to the system. */
export const pl = {
  appName,
  tabs,
  placeholders,
  soon,
  back,
  common,
  today,
  update,
  help,
  meetings,
  presence,
  reminders,
  presenceSchedule,
  starter,
  gratitude,
  accounts,
  account,
  appLock,
  launcherIcon,
  settings,
  daycounter,
  zones,
  workshops,
  content,
  selfcheck,
  listen,
  readings,
  calls,
  contacts,
  avatars,
  meetingPanel,
  people,
  push,
  pushSettings,
  sponsorship,
  reveal,
  moderation,
  meetingEvents,
  workshopsAdmin,
  announcements,
  about,
  feedback,
  notices,
  safety,
  catalog,
} as const;
