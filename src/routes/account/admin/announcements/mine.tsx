/*
 * Same `ListRoute` wrapper as the managed list, but its `otherwise` is the account hub.
 */
import { ListRoute } from '@/announcements/managed/ListRoute';
import { MyAnnouncementsScreen } from '@/announcements/managed/MyAnnouncementsScreen';

export default function Route() {
  return (
    <ListRoute otherwise="/account/verify">
      <MyAnnouncementsScreen />
    </ListRoute>
  );
}
