import { Button } from '@/frame/kit/Button';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { pl } from '@/text/pl';
import type { Action } from '../useAction';

interface LoadingAccountProps {
  offline: boolean;
  /** The account was asked for, and did not come. */
  hasFailed: boolean;
  action: Action;
  onRetry: () => void;
  onSignOut: () => void;
}

/** A member can sign out even when the server has never told whose account this is. */
export function LoadingAccount({
  offline,
  hasFailed,
  action: { isBusy, message },
  onRetry,
  onSignOut,
}: LoadingAccountProps) {
  const problem = message ?? (hasFailed && !offline ? pl.account.errors.generic : null);
  const status = offline ? pl.account.offline : pl.account.loading;
  return (
    <>
      <LiveMessage kind="info" text={offline || !problem ? status : null} />
      <LiveMessage text={problem} />
      {(offline || hasFailed) && (
        <Button primary label={pl.account.retry} disabled={isBusy} onPress={onRetry} />
      )}
      <Button label={pl.account.home.logout} disabled={isBusy} onPress={onSignOut} />
    </>
  );
}
