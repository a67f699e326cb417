/*
 * Renders its children only while there is an account id; otherwise it shows progress while the
 * account is loading, or a way to sign in.
 */
import { useRouter } from 'expo-router';
import type { ReactNode } from 'react';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { ScreenMessage } from '@/frame/kit/ScreenMessage';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { pl } from '@/text/pl';
import { useAccountId } from './useContacts';

/** Contacts belong to an account, so nobody sees any without having signed in. */
export function ContactsAccountGate({ children }: { children: ReactNode }) {
  const router = useRouter();
  const styles = useThemedStyles(makeFormStyles);
  const { accountId, isLoading } = useAccountId();
  // Checked before isLoading, so children stay on screen while loading as long as an id is known.
  // Null with isLoading false is what counts as signed out.
  if (accountId !== null) return children;
  return (
    <ScreenMessage>
      {isLoading ? (
        <LiveMessage kind="progress" text={pl.contacts.loading} />
      ) : (
        <>
          <Text style={styles.text}>{pl.contacts.signedOut}</Text>
          <Button
            primary
            label={pl.contacts.signIn}
            onPress={() => router.push('/account/verify')}
          />
        </>
      )}
    </ScreenMessage>
  );
}
