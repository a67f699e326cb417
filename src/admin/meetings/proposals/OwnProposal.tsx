/*
 * Shows one of the member's proposals with its state and what can be done next: a pending one can
 * be withdrawn, a decided one leads to a new proposal or to the group it created. Withdrawing asks
 * first, then goes through useDecision, which calls onRefresh when the outcome is unclear or in
 * conflict. A successful answer is kept locally, so the card changes without reading the list
 * again.
 */
import { useRouter } from 'expo-router';
import { useState } from 'react';
import { Button } from '@/frame/kit/Button';
import { confirmAction } from '@/frame/kit/confirmAction';
import { getMeetingPanelService } from '@/services';
import { pl } from '@/text/pl';
import { displayDateTime } from '../../kit/dateTexts';
import { NoticeView } from '../../kit/NoticeView';
import { Body, Card, CardTitle, Lines } from '../../kit/PanelTexts';
import { newProposalHref } from '../addresses';
import type { MeetingProposal } from '../records/proposals';
import { ToNewGroup } from './ToNewGroup';
import { useDecision } from './useDecision';

const { proposals: texts } = pl.meetingPanel;

interface OwnProposalProps {
  listed: MeetingProposal;
  onRefresh: () => void;
}

export function OwnProposal({ listed, onRefresh }: OwnProposalProps) {
  /** Stands in for the listed one until the list is read again. */
  const [withdrawn, setWithdrawn] = useState<{ listed: MeetingProposal; now: MeetingProposal }>();
  // Compared by identity: once the list is read again, listed is a new object and its data wins
  // over the kept answer.
  const proposal = withdrawn?.listed === listed ? withdrawn.now : listed;
  // Gets listed, not the local copy, so that only a new reading of the list clears the doubt.
  const { isBusy, isInDoubt, notice, send } = useDecision(listed, onRefresh);

  const withdraw = async () => {
    const { withdrawTitle, withdrawBody, withdrawYes } = texts;
    if (!(await confirmAction(withdrawTitle, withdrawBody, withdrawYes))) return;
    const result = await send(() => getMeetingPanelService().withdrawProposal(proposal.id));
    if (result?.kind === 'ok') setWithdrawn({ listed, now: result.data });
  };

  const { group, status, created_at, decision_note } = proposal;
  return (
    <Card>
      <CardTitle>{group.name}</CardTitle>
      <Lines
        lines={[texts.status(texts.statuses[status]), texts.created(displayDateTime(created_at))]}
      />
      {decision_note !== '' && <Body>{texts.decision(decision_note)}</Body>}
      {status === 'pending' ? (
        <Button
          label={texts.withdraw}
          accessibilityLabel={texts.withdrawA11y(group.name)}
          busy={isBusy}
          disabled={isInDoubt}
          onPress={withdraw}
        />
      ) : (
        <NextStep proposal={proposal} />
      )}
      <NoticeView notice={notice} />
    </Card>
  );
}

/** Where a decided proposal leads. */
function NextStep({ proposal }: { proposal: MeetingProposal }) {
  const router = useRouter();
  const { id, group, status, created_group_id, can_open_group } = proposal;
  // Only decided proposals get here, so this covers each one that was not accepted, withdrawn ones
  // too; the id goes along in the address of the new proposal.
  if (status !== 'accepted') {
    return (
      <Button
        label={texts.again}
        accessibilityLabel={texts.againA11y(group.name)}
        onPress={() => router.push(newProposalHref(id))}
      />
    );
  }
  // An accepted proposal without a group id has nowhere to lead, and ToNewGroup needs a number, so
  // this comes before the question of the role.
  if (created_group_id === null) return null;
  if (!can_open_group) return <Body small>{texts.noRole}</Body>;
  return <ToNewGroup groupId={created_group_id} />;
}
