import { Redirect, useLocalSearchParams } from 'expo-router';
import { ADMIN_HOME, PanelRoute } from '../../../kit/PanelRoute';
import { uuidParameter } from '../uuidParameter';
import { ProposalReviewScreen } from './ProposalReviewScreen';

export function ProposalRoute() {
  const proposalId = uuidParameter(useLocalSearchParams().proposalId);
  if (!proposalId) return <Redirect href={ADMIN_HOME} />;
  return (
    <PanelRoute>
      <ProposalReviewScreen proposalId={proposalId} />
    </PanelRoute>
  );
}
