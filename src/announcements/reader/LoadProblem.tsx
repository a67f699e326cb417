/*
 * Pairs a message about a failed load with a button that runs the caller's retry.
 */
import { Button } from '@/frame/kit/Button';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { pl } from '@/text/pl';

export function LoadProblem({ text, onRetry }: { text: string; onRetry: () => void }) {
  return (
    <>
      <LiveMessage text={text} />
      <Button primary label={pl.announcements.retry} onPress={onRetry} />
    </>
  );
}
