/*
 * Hands `GroupRoute` the history screen as a component, leaving it to render that.
 */
import { GroupRoute } from '@/admin/meetings/GroupRoute';
import { HistoryScreen } from '@/admin/meetings/history/HistoryScreen';

export default function Route() {
  return <GroupRoute screen={HistoryScreen} />;
}
