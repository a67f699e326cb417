import type { ModuleKey } from './moduleKeys';
import type { RemoteConfig } from './remoteConfig';

/** Only a plain "no" of the server removes a feature's data and reminders. */
export type ModuleFlagState = 'enabled' | 'disabled' | 'unknown';

export function moduleFlagState(
  config: RemoteConfig,
  isSettled: boolean,
  key: ModuleKey,
): ModuleFlagState {
  if (!isSettled) return 'unknown';
  if (config.modules[key]) return 'enabled';
  return config.explicitModules.includes(key) ? 'disabled' : 'unknown';
}

export function combineFlags(states: readonly ModuleFlagState[]): ModuleFlagState {
  if (states.includes('disabled')) return 'disabled';
  return states.includes('unknown') ? 'unknown' : 'enabled';
}
