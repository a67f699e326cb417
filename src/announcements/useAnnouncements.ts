import { useModuleEnabled } from '@/frame/config/ConfigProvider';
import { useMinute } from '@/frame/time/useMinute';
import { getPublicAnnouncements } from '@/services';
import type { Announcement } from './records/announcement';
import { mergeAnnouncements } from './selection';
import { useFeed } from './useFeed';
import { usePublicAnnouncements } from './usePublicAnnouncements';

export interface AnnouncementsView {
  /** All that the member may read now, in reading order. */
  items: Announcement[];
  /** Whether anything in a list came to the member alone. */
  isPrivate: (shown: readonly Announcement[]) => boolean;
  isLoading: boolean;
  /** Some of what there may be to read could not be loaded. */
  hasFailed: boolean;
  retry: () => void;
}

export function useAnnouncements(): AnnouncementsView {
  const isEnabled = useModuleEnabled('announcements');
  const published = usePublicAnnouncements();
  const feed = useFeed();
  const now = useMinute();
  const feedIds = new Set(feed.items.map(({ id }) => id));
  return {
    items: isEnabled ? mergeAnnouncements(published.items, feed.items, now) : [],
    isPrivate: (shown) => shown.some(({ id }) => feedIds.has(id)),
    isLoading: published.isLoading || feed.isLoading,
    hasFailed: published.isMissing || feed.hasFailed,
    retry: () => {
      getPublicAnnouncements()
        .refresh({ force: true })
        .catch(() => undefined);
      feed.retry();
    },
  };
}
