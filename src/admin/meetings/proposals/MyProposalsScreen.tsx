/*
 * Shows the member's own proposals as cards from one load object, whose failure goes to
 * PanelScreen, its data to LoadedData and its refresh to each card, for when the outcome of a
 * withdrawal has to be looked up.
 */
import { getMeetingPanelService } from '@/services';
import { pl } from '@/text/pl';
import { LoadedData } from '../../kit/LoadedData';
import { PanelScreen } from '../../kit/PanelScreen';
import { Body, Heading } from '../../kit/PanelTexts';
import { useFocusLoad } from '../../kit/useFocusLoad';
import { OwnProposal } from './OwnProposal';

const { proposals: texts } = pl.meetingPanel;

/**
 * Kept outside the component so that useFocusLoad gets the same function on every render.
 */
const read = () => getMeetingPanelService().myProposals();

/** What the member has asked to be listed, and what has become of it. */
export function MyProposalsScreen() {
  const load = useFocusLoad(read);
  return (
    <PanelScreen refreshFailure={load.failure}>
      <Heading>{texts.title}</Heading>
      <LoadedData load={load}>
        {({ results }) =>
          results.length === 0 ? (
            <Body>{texts.empty}</Body>
          ) : (
            results.map((proposal) => (
              <OwnProposal key={proposal.id} listed={proposal} onRefresh={load.refresh} />
            ))
          )
        }
      </LoadedData>
    </PanelScreen>
  );
}
