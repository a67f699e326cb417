/*
 * Nests the member's own proposals in `PanelRoute`, as the review list is.
 */
import { PanelRoute } from '@/admin/kit/PanelRoute';
import { MyProposalsScreen } from '@/admin/meetings/proposals/MyProposalsScreen';

export default function Route() {
  return (
    <PanelRoute>
      <MyProposalsScreen />
    </PanelRoute>
  );
}
