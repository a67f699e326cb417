/*
 * Shows the text for a failure, and nothing when there is none.
 */
import { useRouter } from 'expo-router';
import { Button } from '@/frame/kit/Button';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { pl } from '@/text/pl';
import { failureText, type ModerationFailure } from './moderationFailure';

const { goToConsents, signIn } = pl.moderation.errors;

/** Why something failed, with the way to the account where that is what helps. */
export function ModerationError({ reason }: { reason: ModerationFailure | null }) {
  const router = useRouter();
  if (!reason) return null;
  // Both reasons lead to the same route and differ only in the button's label. Other failures get
  // no button, since the account would not help.
  const needsAccount = reason === 'consents' || reason === 'signed-out';
  return (
    <>
      <LiveMessage text={failureText(reason)} />
      {needsAccount && (
        <Button
          primary
          label={reason === 'consents' ? goToConsents : signIn}
          onPress={() => router.push('/account/verify')}
        />
      )}
    </>
  );
}
