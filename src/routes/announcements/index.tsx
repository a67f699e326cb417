/*
 * Mounts the readers' announcement list, separate from the managed one under `account/admin`.
 */
import { AnnouncementsScreen } from '@/announcements/reader/AnnouncementsScreen';

export default function Route() {
  return <AnnouncementsScreen />;
}
