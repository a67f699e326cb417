/*
 * Explains why a number or access could not be revealed and offers the step that may help: giving
 * consents, or trying again. For the remaining reasons the message stands alone.
 */
import { useRouter } from 'expo-router';
import { Button } from '@/frame/kit/Button';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { pl } from '@/text/pl';
import type { RevealFailure } from './RevealService';

interface RevealErrorProps {
  /**
   * Picks both the message and the button; the caller keeps the state and does the retrying.
   */
  reason: RevealFailure;
  /** Says that the number, or the meeting's access, is no longer there. */
  unavailable: string;
  onRetry: () => void;
}

const { errors } = pl.reveal;

/**
 * The type demands a text for each reason except the one whose wording the caller supplies, so a
 * new RevealFailure won't compile until it has one here.
 */
const texts: Record<Exclude<RevealFailure, 'unavailable'>, string> = {
  limit: errors.limit,
  'rate-limited': errors.rateLimited,
  consents: errors.consents,
  network: errors.network,
  'signed-out': errors.signedOut,
  error: errors.generic,
};

/**
 * A reason left out of this list gets no retry button.
 */
const WORTH_RETRYING: readonly RevealFailure[] = ['rate-limited', 'network', 'error'];

export function RevealError({ reason, unavailable, onRetry }: RevealErrorProps) {
  const router = useRouter();
  return (
    <>
      <LiveMessage text={reason === 'unavailable' ? unavailable : texts[reason]} />
      {reason === 'consents' && (
        <Button
          primary
          label={pl.reveal.goToConsents}
          onPress={() => router.push('/account/verify')}
        />
      )}
      {WORTH_RETRYING.includes(reason) && <Button label={pl.reveal.retry} onPress={onRetry} />}
    </>
  );
}
