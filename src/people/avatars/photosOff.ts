import { useRemoteConfig } from '@/frame/config/ConfigProvider';
import type { ModuleKey } from '@/frame/config/moduleKeys';
import type { RemoteConfig } from '@/frame/config/remoteConfig';

/** A feature that the server doesn't mention is not switched off by that. */
export const isExplicitlyOff = ({ modules, explicitModules }: RemoteConfig, key: ModuleKey) =>
  explicitModules.includes(key) && !modules[key];

/** Photos are off; drawn avatars may be on all the same. */
export const usePhotosOff = () => isExplicitlyOff(useRemoteConfig(), 'avatars_photo');
