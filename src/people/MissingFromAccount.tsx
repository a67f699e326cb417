/*
 * Turns a refusal over a missing profile or missing consents into a message with a button.
 * missingOf picks these two out of the failures, and MissingFromAccount words them differently but
 * leads to the same account page.
 */
import { useRouter } from 'expo-router';
import { Button } from '@/frame/kit/Button';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { pl } from '@/text/pl';

/** What the server wants from a member before it shows them other people. */
export type Missing = 'profile' | 'consents';

/**
 * Null means the failure, if there is one, is something else and is left to the caller.
 */
export const missingOf = (failure: string | null): Missing | null =>
  failure === 'profile' || failure === 'consents' ? failure : null;

export function MissingFromAccount({ missing }: { missing: Missing }) {
  const router = useRouter();
  const { gate } = pl.people;
  return (
    <>
      <LiveMessage kind="info" text={gate[missing]} />
      <Button
        primary
        label={missing === 'profile' ? gate.fillProfile : gate.goToAccount}
        onPress={() => router.push('/account/verify')}
      />
    </>
  );
}
