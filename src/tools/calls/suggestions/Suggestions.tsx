/*
 * Decides whether suggestions are offered at all, and to whom. The modules are asked first and can
 * leave out the whole section; then the account is awaited, and the member sees either the
 * suggestions of that account or the way to sign in.
 */
import { useRouter } from 'expo-router';
import { Text } from '@/device/text';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { Button } from '@/frame/kit/Button';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { Section } from '@/frame/kit/Section';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { useAccountId } from '@/people/contacts/useContacts';
import { pl } from '@/text/pl';
import { OwnSuggestions } from './OwnSuggestions';

const texts = pl.calls.suggestions;

/** Whom the member could call. */
export function Suggestions() {
  const hasAccounts = useModuleAvailable('accounts');
  const hasPresence = useModuleAvailable('presence');
  const hasSponsors = useModuleAvailable('sponsorship');
  // Accounts are a must, but either of the other two is enough: with sponsorship alone the
  // contacts are shown without the list of available people.
  if (!hasAccounts || !(hasPresence || hasSponsors)) return null;
  return (
    <Section title={texts.title}>
      <OfAccount hasPresence={hasPresence} />
    </Section>
  );
}

/**
 * A component of its own, so that the account is looked up only when the section is shown.
 */
function OfAccount({ hasPresence }: { hasPresence: boolean }) {
  const router = useRouter();
  const styles = useThemedStyles(makeFormStyles);
  const { accountId, isLoading } = useAccountId();
  if (isLoading) return <LiveMessage kind="progress" text={texts.loading} />;
  // Nothing of one account may stay in view for the next.
  if (accountId !== null) return <OwnSuggestions key={accountId} hasPresence={hasPresence} />;
  return (
    <>
      <Text style={styles.text}>{texts.signedOut}</Text>
      <Button primary label={texts.signIn} onPress={() => router.push('/account/verify')} />
    </>
  );
}
