/*
 * Passes the address parameter "from" through uuidParameter and opens the proposal editor with the
 * result, inside PanelRoute.
 */
import { useRouteParameters } from '@/frame/state/useRouteParameters';
import { PanelRoute } from '../../../kit/PanelRoute';
import { uuidParameter } from '../uuidParameter';
import { ProposalEditorScreen } from './ProposalEditorScreen';

export function NewProposalRoute() {
  const from = uuidParameter(useRouteParameters().from);
  return (
    <PanelRoute>
      <ProposalEditorScreen from={from} />
    </PanelRoute>
  );
}
