/*
 * Tells that the contacts couldn't be loaded and leaves the retry to the caller.
 */
import { Button } from '@/frame/kit/Button';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { pl } from '@/text/pl';

export function ContactsLoadFailed({ onRetry }: { onRetry: () => void }) {
  return (
    <>
      <LiveMessage text={pl.contacts.loadFailed} />
      <Button label={pl.contacts.retry} onPress={onRetry} />
    </>
  );
}
