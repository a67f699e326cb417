import { LiveMessage } from '@/frame/kit/LiveMessage';
import { pl } from '@/text/pl';
import { AccountPage } from '../AccountPage';
import type { AccountService } from '../AccountService';
import { RecoveryCodeView } from '../codes/RecoveryCodeView';
import type { PendingCode } from '../pendingCodes';
import { useAction } from '../useAction';

/** After a recovery the account has a new code, which nobody has seen yet. */
export function AppliedCode({ service, code }: { service: AccountService; code: PendingCode }) {
  const { isBusy, message, start } = useAction();
  return (
    <AccountPage>
      <RecoveryCodeView
        key={code.ref}
        code={code}
        title={pl.account.code.appliedTitle}
        intro={pl.account.code.appliedBody}
        busy={isBusy}
        onConfirmed={() => start(() => service.acknowledgePendingCode(code.ref))}
      />
      <LiveMessage text={message} />
    </AccountPage>
  );
}
