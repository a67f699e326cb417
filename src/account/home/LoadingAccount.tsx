import { Button } from '@/frame/kit/Button';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { error } from '@/frame/kit/message';
import type { Action } from '@/frame/kit/useAction';
import { pl } from '@/text/pl';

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
  const problem = message ?? (hasFailed && !offline ? error(pl.account.errors.generic) : null);
  const status = offline ? pl.account.offline : pl.account.loading;
  return (
    <>
      <LiveMessage kind="info" text={offline || !problem ? status : null} />
      <LiveMessage {...problem} />
      {(offline || hasFailed) && (
        <Button primary label={pl.account.retry} busy={isBusy} onPress={onRetry} />
      )}
      <Button label={pl.account.home.logout} busy={isBusy} onPress={onSignOut} />
    </>
  );
}
