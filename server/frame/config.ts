import { endpoints } from '../http/endpoints';

export const MODULES = [
  'meetings',
  'workshops',
  'content',
  'readings',
  'announcements',
  'presence',
  'sponsorship',
  'moderation',
  'push',
  'support',
  'reminders',
  'gratitude',
  'daycounter',
  'accounts',
  'listen',
  'selfcheck',
  'book',
  'meeting_panel',
  'meeting_events',
  'calls',
  'workshops_admin',
  'need_talk_push',
  'avatars',
  'avatars_photo',
  'meetings_push',
  'announcements_push',
  'sponsor_push',
  'presence_auto',
  'feedback',
  'presence_schedule',
] as const;

export type Module = (typeof MODULES)[number];

/** As it is sent. A module that is left out is off, but what the phone keeps of it stays. */
export interface RemoteConfig {
  modules: Partial<Record<Module, boolean>>;
  min_app_version: string;
  latest_app_version: string;
}

export const configEndpoints = endpoints({
  'GET /api/config': ({ world }) => world.config,
});
