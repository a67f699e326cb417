/*
 * Mounts the reader's view of one announcement; `id` isn't passed as a prop.
 */
import { AnnouncementScreen } from '@/announcements/reader/AnnouncementScreen';

export default function Route() {
  return <AnnouncementScreen />;
}
