/*
 * Lets a caller change the remote configuration and look at the feedback received. The setters
 * change the world's own config object, so the next request for it sees the result.
 */
import type { ModuleKey } from '../../src/frame/config/moduleKeys';
import type { World } from '../world';
import { remoteConfig } from './config';
import { receivedFeedback } from './feedback';

export const frameControls = {
  config: remoteConfig,
  /** A module set to null is left out of the answer. */
  setModules(world: World, changes: Partial<Record<ModuleKey, boolean | null>>) {
    const config = remoteConfig(world);
    // Changes come last and win; modules not named keep their value, and false stays in as false.
    const modules = Object.entries({ ...config.modules, ...changes });
    config.modules = Object.fromEntries(modules.filter(([, on]) => on !== null));
  },
  setVersions(world: World, { min, latest }: { min?: string; latest?: string }) {
    const config = remoteConfig(world);
    config.min_app_version = min ?? config.min_app_version;
    config.latest_app_version = latest ?? config.latest_app_version;
  },
  receivedFeedback,
};
