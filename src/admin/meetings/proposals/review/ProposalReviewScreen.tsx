/*
 * Loads one proposal by its id and shows its details, similar groups, and the decision form or the
 * outcome. A rejection is written back into the loaded proposal with load.set, so its status and
 * note appear as they would after a reading. An acceptance has a result of another type, kept in
 * local state, and AcceptedView then takes the form's place.
 */
import { useCallback, useState } from 'react';
import { getMeetingPanelService } from '@/services';
import { pl } from '@/text/pl';
import { LoadedData } from '../../../kit/LoadedData';
import { PanelScreen } from '../../../kit/PanelScreen';
import { Body } from '../../../kit/PanelTexts';
import { useFocusLoad } from '../../../kit/useFocusLoad';
import type { AcceptResult } from '../../records/proposals';
import { ToNewGroup } from '../ToNewGroup';
import { AcceptedView } from './AcceptedView';
import { DecisionForm } from './DecisionForm';
import { ProposalDetails } from './ProposalDetails';
import { SimilarGroups } from './SimilarGroups';

const { proposals, review: texts } = pl.meetingPanel;

export function ProposalReviewScreen({ proposalId }: { proposalId: string }) {
  // Changes only with the id, so useFocusLoad keeps one function across renders and gets a new one
  // for another proposal.
  const read = useCallback(() => getMeetingPanelService().proposal(proposalId), [proposalId]);
  const load = useFocusLoad(read);
  // While set, it also hides the decided status and the separate link to the group, since
  // AcceptedView shows both the outcome and that link.
  const [accepted, setAccepted] = useState<AcceptResult | null>(null);
  return (
    <PanelScreen refreshFailure={load.failure}>
      <LoadedData load={load}>
        {(proposal) => (
          <>
            <ProposalDetails proposal={proposal} />
            {proposal.similar && <SimilarGroups groups={proposal.similar} />}
            {proposal.status !== 'pending' && !accepted && (
              <Body>{texts.decidedStatus(proposals.statuses[proposal.status])}</Body>
            )}
            {proposal.decision_note !== '' && (
              <Body>{proposals.decision(proposal.decision_note)}</Body>
            )}
            {/* Also when the answer to its acceptance was lost. */}
            {!accepted && proposal.created_group_id !== null && proposal.can_open_group && (
              <ToNewGroup groupId={proposal.created_group_id} />
            )}
            {accepted ? (
              <AcceptedView result={accepted} />
            ) : (
              <DecisionForm
                proposal={proposal}
                onAccepted={setAccepted}
                onRejected={load.set}
                onRefresh={load.refresh}
              />
            )}
          </>
        )}
      </LoadedData>
    </PanelScreen>
  );
}
