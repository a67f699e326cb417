import { MODULE_KEYS, type ModuleKey } from '../../src/frame/config/moduleKeys';
import { endpoints } from '../http/endpoints';
import { worldState } from '../worldState';

/** As it is sent. A module that is left out is off, but what the phone keeps of it stays. */
interface RemoteConfig {
  modules: Partial<Record<ModuleKey, boolean>>;
  min_app_version: string;
  latest_app_version: string;
}

export const remoteConfig = worldState<RemoteConfig>(() => ({
  modules: Object.fromEntries(MODULE_KEYS.map((module) => [module, true])),
  min_app_version: '1.0.0',
  latest_app_version: '1.0.0',
}));

export const configEndpoints = endpoints({
  'GET /api/config': ({ world }) => remoteConfig(world),
});
