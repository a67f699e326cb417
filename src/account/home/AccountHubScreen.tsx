/*
 * Chooses the screen from the account's state: a starting screen while loading, the ticket flow or
 * the number check when signed out, and otherwise the account. A recovery code that nobody has
 * seen yet comes before the account itself.
 */
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { getProfileService } from '@/services';
import { TicketFlow } from '../flow/TicketFlow';
import { useAccount } from '../useAccount';
import { VerifyScreen } from '../verify/VerifyScreen';
import { AccountScreen } from './AccountScreen';
import { AppliedCode } from './AppliedCode';
import { Notices } from './Notices';
import { StartingAccount } from './StartingAccount';

/** The one address of the account: whoever opens it finds the way in, or the account. */
export function AccountHubScreen() {
  // The state is read in a component of its own, so useAccount runs only while the module is
  // available.
  return useModuleAvailable('accounts') ? <AccountHub /> : null;
}

function AccountHub() {
  const { state, service } = useAccount();
  const { status, ticket, account, pendingCodes } = state;
  if (status === 'loading') return <StartingAccount service={service} />;

  if (status === 'signed-out') {
    const notices = <Notices service={service} state={state} />;
    return ticket ? (
      <TicketFlow
        service={service}
        profile={getProfileService()}
        ticket={ticket}
        clearing={state.clearing}
        header={notices}
      />
    ) : (
      <VerifyScreen header={notices} />
    );
  }

  // Only a confirmed code of the account on show counts. If there are several, the first is shown,
  // and acknowledging it lets the next one come up.
  const unseenCode = pendingCodes.find(
    (code) => code.status === 'confirmed' && code.accountId === account?.id,
  );
  return unseenCode ? (
    <AppliedCode service={service} code={unseenCode} />
  ) : (
    <AccountScreen service={service} state={state} />
  );
}
