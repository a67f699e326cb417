/*
 * Opens the proposal wizard; this fixed name wins over the sibling `[proposalId]`.
 */
import { NewProposalRoute } from '@/admin/meetings/proposals/wizard/NewProposalRoute';

export default function Route() {
  return <NewProposalRoute />;
}
