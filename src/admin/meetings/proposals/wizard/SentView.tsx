/*
 * Tells how the sending ended and leads on, to the new meeting if the group is already listed. Its
 * buttons replace this screen in the history, so going back doesn't return to it.
 */
import { useRouter } from 'expo-router';
import { Button } from '@/frame/kit/Button';
import { pl } from '@/text/pl';
import { Alarm } from '../../../kit/Alarm';
import { MY_PROPOSALS, meetingHref } from '../../addresses';
import { isListed, type Sent } from './useProposalSending';

const { proposal: texts } = pl.meetingPanel;

export function SentView({ proposal, wasPromised }: Sent) {
  const router = useRouter();
  const groupId = isListed(proposal) ? proposal.created_group_id : null;
  // Used only when the group isn't listed: a member whose role seemed to cover it gets a different
  // text.
  const waiting = wasPromised ? texts.sentNotCovered : texts.sent;
  return (
    <>
      <Alarm polite text={groupId === null ? waiting : texts.autoAccepted} />
      {groupId !== null && (
        <Button
          primary
          label={texts.goMeeting}
          onPress={() => router.replace(meetingHref(groupId))}
        />
      )}
      <Button label={texts.goMine} onPress={() => router.replace(MY_PROPOSALS)} />
    </>
  );
}
