import { isRecord } from '@/api/checks';
import { MODULE_KEYS, type ModuleKey } from './moduleKeys';
import { parseSemver } from './version';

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

export function parseRemoteConfig(payload: unknown): RemoteConfig | null {
  if (!isRecord(payload) || !isRecord(payload.modules)) return null;
  const { modules } = payload;
  const minAppVersion = versionIn(payload.min_app_version);
  const latestAppVersion = versionIn(payload.latest_app_version);
  if (minAppVersion === null || latestAppVersion === null) return null;
  return {
    modules: modulesOf((key) => modules[key] === true),
    explicitModules: MODULE_KEYS.filter((key) => typeof modules[key] === 'boolean'),
    minAppVersion,
    latestAppVersion,
  };
}

const versionIn = (value: unknown) =>
  typeof value === 'string' && parseSemver(value) ? value.trim() : null;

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
