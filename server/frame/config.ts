import type { ModuleKey } from '../../src/frame/config/moduleKeys';
import { endpoints } from '../http/endpoints';

/** As it is sent. A module that is left out is off, but what the phone keeps of it stays. */
export interface RemoteConfig {
  modules: Partial<Record<ModuleKey, boolean>>;
  min_app_version: string;
  latest_app_version: string;
}

export const configEndpoints = endpoints({
  'GET /api/config': ({ world }) => world.config,
});
