/*
 * Puts the managed announcements inside `ListRoute`, which gets the admin home as its `otherwise`
 * address.
 */
import { ADMIN_HOME } from '@/admin/kit/PanelRoute';
import { ListRoute } from '@/announcements/managed/ListRoute';
import { ManagedAnnouncementsScreen } from '@/announcements/managed/ManagedAnnouncementsScreen';

export default function Route() {
  return (
    <ListRoute otherwise={ADMIN_HOME}>
      <ManagedAnnouncementsScreen />
    </ListRoute>
  );
}
