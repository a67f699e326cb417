/*
 * Reads the target from the route's parameters and shows the form for it. A link that parseTarget
 * refuses, or one that names the member themselves, gets the bad link message instead.
 */
import { useAccount } from '@/account/useAccount';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { useRouteParameters } from '@/frame/state/useRouteParameters';
import { pl } from '@/text/pl';
import { MemberScreen } from '../MemberScreen';
import { ReportForm } from './ReportForm';
import { parseTarget } from './reportLinks';

/** A report about whomever or whatever the link names. */
export function ReportScreen() {
  const target = parseTarget(useRouteParameters());
  const member = useAccount().service.currentAccountId();
  // parseTarget puts the person's id in lower case, so this match relies on the account's id being
  // in lower case too.
  const isOneself = target?.kind === 'person' && target.personId === member;
  return (
    <MemberScreen>
      {target && !isOneself ? (
        <ReportForm target={target} />
      ) : (
        <LiveMessage text={pl.moderation.report.badLink} />
      )}
    </MemberScreen>
  );
}
