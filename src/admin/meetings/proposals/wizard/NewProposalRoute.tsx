import { useLocalSearchParams } from 'expo-router';
import { PanelRoute } from '../../../kit/PanelRoute';
import { uuidParameter } from '../uuidParameter';
import { ProposalEditorScreen } from './ProposalEditorScreen';

export function NewProposalRoute() {
  const from = uuidParameter(useLocalSearchParams().from);
  return (
    <PanelRoute>
      <ProposalEditorScreen from={from} />
    </PanelRoute>
  );
}
