/*
 * Nests the managed meetings list in `PanelRoute`, here with no `otherwise` address given.
 */
import { PanelRoute } from '@/admin/kit/PanelRoute';
import { ManagedMeetingsScreen } from '@/admin/meetings/list/ManagedMeetingsScreen';

export default function Route() {
  return (
    <PanelRoute>
      <ManagedMeetingsScreen />
    </PanelRoute>
  );
}
