/*
 * Shows the proposals that wait for a decision or already have one, a tab for each. The tab picks
 * the read function, useFocusLoad gets the first page from it, and Proposals adds further pages
 * through useMore. Each page brings the cursor for the next, which goes back to the service as
 * before. Pressing a card opens the review of that proposal.
 */
import { useRouter } from 'expo-router';
import { useCallback, useMemo, useState } from 'react';
import { Button } from '@/frame/kit/Button';
import { useMore } from '@/frame/kit/useMore';
import { getMeetingPanelService } from '@/services';
import { pl } from '@/text/pl';
import { Alarm } from '../../../kit/Alarm';
import { displayDateTime } from '../../../kit/dateTexts';
import { readFailureText } from '../../../kit/failureTexts';
import { LoadedData } from '../../../kit/LoadedData';
import { PanelScreen } from '../../../kit/PanelScreen';
import { Body, ButtonRow, Heading } from '../../../kit/PanelTexts';
import { PressableCard } from '../../../kit/PressableCard';
import { useFocusLoad } from '../../../kit/useFocusLoad';
import { proposalHref } from '../../addresses';
import type { MeetingProposal, ProposalsPage } from '../../records/proposals';

const { proposals, review: texts } = pl.meetingPanel;

/**
 * These words serve as the status asked of the service, as the keys of the tab labels in texts and
 * as React keys, so renaming one touches all three.
 */
const TABS = ['pending', 'decided'] as const;
type Tab = (typeof TABS)[number];

/** The groups that members want listed, for those who decide. */
export function ReviewListScreen() {
  const [tab, setTab] = useState<Tab>('pending');
  // Each tab gives a new function, which tells useFocusLoad that there is something else to read.
  const read = useCallback(() => getMeetingPanelService().reviewProposals(tab), [tab]);
  const load = useFocusLoad(read);
  return (
    <PanelScreen refreshFailure={load.failure}>
      <Heading>{texts.title}</Heading>
      <ButtonRow role="tablist">
        {TABS.map((each) => (
          <Button
            key={each}
            role="tab"
            label={texts[each]}
            primary={each === tab}
            selected={each === tab}
            onPress={() => setTab(each)}
          />
        ))}
      </ButtonRow>
      <LoadedData load={load}>{(first) => <Proposals tab={tab} first={first} />}</LoadedData>
    </PanelScreen>
  );
}

/**
 * Renames a page's fields to the shape that useMore works with, for the first page and later ones
 * alike.
 */
const pageOf = ({ results, next_before }: ProposalsPage) => ({
  items: results,
  next: next_before,
});

function Proposals({ tab, first }: { tab: Tab; first: ProposalsPage }) {
  // Made anew only when the first page is: pageOf returns a new object each time, so without the
  // memo useMore would get a different base on every render.
  const base = useMemo(() => pageOf(first), [first]);
  // The tab is sent again with the cursor, so that further pages come from the same list as the
  // first.
  const more = useMore(base, async (before) => {
    const result = await getMeetingPanelService().reviewProposals(tab, before);
    return result.kind === 'ok' ? { kind: 'ok', data: pageOf(result.data) } : result;
  });
  return (
    <>
      {more.items.length === 0 && <Body>{texts.empty}</Body>}
      {more.items.map((proposal) => (
        <ProposalItem key={proposal.id} proposal={proposal} />
      ))}
      {more.hasMore && <Button label={texts.more} busy={more.isLoading} onPress={more.loadMore} />}
      <Alarm text={more.failure && readFailureText(more.failure)} />
    </>
  );
}

function ProposalItem({ proposal }: { proposal: MeetingProposal }) {
  const router = useRouter();
  const { id, group, created_at, status } = proposal;
  return (
    <PressableCard
      title={group.name}
      lines={[
        group.fellowship,
        proposals.created(displayDateTime(created_at)),
        proposals.status(proposals.statuses[status]),
      ]}
      opens={texts.openA11y(group.name)}
      onPress={() => router.push(proposalHref(id))}
    />
  );
}
