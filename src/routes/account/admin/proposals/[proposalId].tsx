/*
 * Delegates to the proposal's review route; `proposalId` isn't passed as a prop.
 */
import { ProposalRoute } from '@/admin/meetings/proposals/review/ProposalRoute';

export default function Route() {
  return <ProposalRoute />;
}
