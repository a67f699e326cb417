import { useRouter } from 'expo-router';
import { Button } from '@/frame/kit/Button';
import { pl } from '@/text/pl';
import { Alarm } from '../../../kit/Alarm';
import { meetingHref } from '../../addresses';
import type { AcceptResult } from '../../records/proposals';

const { proposals, review: texts } = pl.meetingPanel;

const reasons: Readonly<Record<string, string>> = texts.roleReasons;

/** The group is listed; its proposer may have to be given the role by hand. */
export function AcceptedView({ result }: { result: AcceptResult }) {
  const router = useRouter();
  const { group_id, proposer_role, proposer_role_reason } = result;
  return (
    <>
      <Alarm
        polite
        text={
          proposer_role === 'granted'
            ? texts.acceptedGranted
            : texts.acceptedNotGranted(reasons[proposer_role_reason] ?? '')
        }
      />
      <Button
        primary
        label={proposals.goMeeting}
        onPress={() => router.push(meetingHref(group_id))}
      />
    </>
  );
}
