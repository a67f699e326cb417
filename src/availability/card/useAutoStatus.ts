import { useEffect, useState } from 'react';
import { callState } from '@/device/callState';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { getPresenceService } from '@/services';

/** Whether this phone can hide the member during their calls, and whether they want that. */
export function useAutoStatus() {
  const isOffered = useModuleAvailable('presence_auto');
  const isAvailable = isOffered && callState.isPresent();
  const [isWanted, setWanted] = useState(true);
  useEffect(() => {
    if (isAvailable) getPresenceService().getAutoSetting().then(setWanted);
  }, [isAvailable]);
  const want = (isOn: boolean) => {
    setWanted(isOn);
    getPresenceService().setAutoSetting(isOn);
  };
  return { isAvailable, isWanted, want };
}

export type AutoStatus = ReturnType<typeof useAutoStatus>;
