import { pl } from '@/text/pl';
import { Alarm } from '../../../kit/Alarm';
import type { AcceptResult } from '../../records/proposals';
import { ToNewGroup } from '../ToNewGroup';

const { review: texts } = pl.meetingPanel;

const reasons: Readonly<Record<string, string>> = texts.roleReasons;

/** The group is listed; its proposer may have to be given the role by hand. */
export function AcceptedView({ result }: { result: AcceptResult }) {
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
      <ToNewGroup groupId={group_id} />
    </>
  );
}
