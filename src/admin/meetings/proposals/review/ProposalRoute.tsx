/*
 * Checks the proposal id from the address before the review screen is built, and redirects to
 * ADMIN_HOME when it isn't a UUID.
 */
import { Redirect } from 'expo-router';
import { useRouteParameters } from '@/frame/state/useRouteParameters';
import { ADMIN_HOME, PanelRoute } from '../../../kit/PanelRoute';
import { uuidParameter } from '../uuidParameter';
import { ProposalReviewScreen } from './ProposalReviewScreen';

export function ProposalRoute() {
  const proposalId = uuidParameter(useRouteParameters().proposalId);
  if (!proposalId) return <Redirect href={ADMIN_HOME} />;
  return (
    <PanelRoute>
      <ProposalReviewScreen proposalId={proposalId} />
    </PanelRoute>
  );
}
