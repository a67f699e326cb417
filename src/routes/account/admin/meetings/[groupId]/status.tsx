/*
 * Hands `GroupRoute` the status screen, as the group's history and editor routes do.
 */
import { GroupRoute } from '@/admin/meetings/GroupRoute';
import { StatusScreen } from '@/admin/meetings/status/StatusScreen';

export default function Route() {
  return <GroupRoute screen={StatusScreen} />;
}
