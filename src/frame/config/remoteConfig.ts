import * as z from 'zod/mini';
import { parseSemver } from './version';

export const MODULE_KEYS = [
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

export type ModuleKey = (typeof MODULE_KEYS)[number];

/** Which features the server offers, and which versions of the app. */
export interface RemoteConfig {
  readonly modules: Readonly<Record<ModuleKey, boolean>>;
  /** The keys that the server answered; one that it left out is off, but its data stays. */
  readonly explicitModules: readonly ModuleKey[];
  readonly minAppVersion: string;
  readonly latestAppVersion: string;
}

export const DEFAULT_CONFIG: RemoteConfig = {
  modules: modulesOf(() => false),
  explicitModules: [],
  minAppVersion: '0.0.0',
  latestAppVersion: '0.0.0',
};

const version = z.string().check(
  z.trim(),
  z.refine((text) => parseSemver(text) !== null),
);

const answer = z.object({
  modules: z.record(z.string(), z.unknown()),
  min_app_version: version,
  latest_app_version: version,
});

export function parseRemoteConfig(payload: unknown): RemoteConfig | null {
  const { data } = answer.safeParse(payload);
  if (!data) return null;
  return {
    modules: modulesOf((key) => data.modules[key] === true),
    explicitModules: MODULE_KEYS.filter((key) => typeof data.modules[key] === 'boolean'),
    minAppVersion: data.min_app_version,
    latestAppVersion: data.latest_app_version,
  };
}

/** In the server's own form, so that one parser reads both. */
export function serializeConfig(config: RemoteConfig): string {
  return JSON.stringify({
    modules: Object.fromEntries(config.explicitModules.map((key) => [key, config.modules[key]])),
    min_app_version: config.minAppVersion,
    latest_app_version: config.latestAppVersion,
  });
}

export function deserializeConfig(stored: string): RemoteConfig | null {
  try {
    return parseRemoteConfig(JSON.parse(stored));
  } catch {
    return null;
  }
}

function modulesOf(isOn: (key: ModuleKey) => boolean): Record<ModuleKey, boolean> {
  return Object.fromEntries(MODULE_KEYS.map((key) => [key, isOn(key)])) as Record<
    ModuleKey,
    boolean
  >;
}
