/*
 * Shows the new recovery code and passes its confirmation on to `newAccount`. The key is the
 * code's `ref`, so a replaced code mounts a new view with an empty field.
 */
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { pl } from '@/text/pl';
import { RecoveryCodeView } from '../codes/RecoveryCodeView';
import type { NewAccountStepProps } from './steps';

export function CodeStep({ flow, newAccount }: NewAccountStepProps) {
  const { code, codeNotice, confirmCode } = newAccount;
  // Without a code there is nothing to confirm, and the step stays empty.
  if (!code) return null;
  return (
    <>
      <RecoveryCodeView
        // A code that took the place of another has to be confirmed anew.
        key={code.ref}
        code={code}
        title={pl.account.code.title}
        intro={pl.account.code.warning}
        notice={codeNotice}
        busy={flow.isBusy}
        onConfirmed={confirmCode}
      />
      <LiveMessage {...flow.message} />
    </>
  );
}
