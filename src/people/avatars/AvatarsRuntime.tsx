import { useEffect, useRef } from 'react';
import { useRemoteConfig } from '@/frame/config/ConfigProvider';
import { getAvatarService } from '@/services';
import { isExplicitlyOff } from './photosOff';

/** Drops what the phone has of other people's photos when the server switches them off. */
export function AvatarsRuntime() {
  const config = useRemoteConfig();
  const isOff = isExplicitlyOff(config, 'avatars') || isExplicitlyOff(config, 'avatars_photo');
  const arePhotosOn = config.modules.avatars && config.modules.avatars_photo;
  const wereOn = useRef(arePhotosOn);

  useEffect(() => {
    if (isOff) getAvatarService().clear();
  }, [isOff]);

  useEffect(() => {
    if (arePhotosOn && !wereOn.current) getAvatarService().forgetMissing();
    wereOn.current = arePhotosOn;
  }, [arePhotosOn]);
  return null;
}
