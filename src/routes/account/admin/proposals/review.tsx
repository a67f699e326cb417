/*
 * Nests the review list in `PanelRoute`; the fixed name `review` wins over `[proposalId]`.
 */
import { PanelRoute } from '@/admin/kit/PanelRoute';
import { ReviewListScreen } from '@/admin/meetings/proposals/review/ReviewListScreen';

export default function Route() {
  return (
    <PanelRoute>
      <ReviewListScreen />
    </PanelRoute>
  );
}
