/*
 * Starts the account service on mounting and shows progress, or an error with a button to try
 * again. Success changes nothing here: the progress text stays for as long as this component is
 * shown.
 */
import { useCallback, useEffect, useState } from 'react';
import { Button } from '@/frame/kit/Button';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { ScreenMessage } from '@/frame/kit/ScreenMessage';
import { pl } from '@/text/pl';
import type { AccountService } from '../AccountService';

/** Until the phone's secrets have been read, nobody knows whether the member is signed in. */
export function StartingAccount({ service }: { service: AccountService }) {
  const [hasFailed, setFailed] = useState(false);
  // Serves both the first read and the retry, so it clears the old failure first, which brings the
  // progress text back.
  const read = useCallback(() => {
    setFailed(false);
    service.init().catch(() => setFailed(true));
  }, [service]);
  useEffect(read, [read]);

  return (
    <ScreenMessage>
      {hasFailed ? (
        <>
          <LiveMessage text={pl.account.errors.generic} />
          <Button primary label={pl.account.retry} onPress={read} />
        </>
      ) : (
        <LiveMessage kind="progress" text={pl.account.loading} />
      )}
    </ScreenMessage>
  );
}
