/*
 * Shows a recovery code that is already in force and has the member confirm it. Confirming
 * acknowledges the code by its ref, after which AccountHubScreen can move on. The key gives each
 * code a fresh view, so no state carries over from the one before.
 */
import { FormScreen } from '@/frame/kit/FormScreen';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { useAction } from '@/frame/kit/useAction';
import { pl } from '@/text/pl';
import type { AccountService } from '../AccountService';
import { RecoveryCodeView } from '../codes/RecoveryCodeView';
import type { PendingCode } from '../pendingCodes';

/** After a recovery the account has a new code, which nobody has seen yet. */
export function AppliedCode({ service, code }: { service: AccountService; code: PendingCode }) {
  const { isBusy, message, run } = useAction();
  return (
    <FormScreen>
      <RecoveryCodeView
        key={code.ref}
        code={code}
        title={pl.account.code.appliedTitle}
        intro={pl.account.code.appliedBody}
        busy={isBusy}
        onConfirmed={() => run(() => service.acknowledgePendingCode(code.ref))}
      />
      <LiveMessage {...message} />
    </FormScreen>
  );
}
