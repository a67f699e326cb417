import { useModuleEnabled } from '@/frame/config/ConfigProvider';
import { useSnapshot } from '@/frame/state/useSnapshot';
import { getPublicAnnouncements } from '@/services';
import type { Announcement } from './records/announcement';

const NONE: readonly Announcement[] = [];

/** The announcements for everybody, as the phone holds them. */
export function usePublicAnnouncements() {
  const isEnabled = useModuleEnabled('announcements');
  const { phase, refreshing, stored } = useSnapshot(getPublicAnnouncements());
  return {
    items: (isEnabled && stored?.set.announcements) || NONE,
    isLoading: phase !== 'ready' || refreshing,
    /** Nothing has ever come from the server. */
    isMissing: stored === null,
  };
}
