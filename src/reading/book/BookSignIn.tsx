/*
 * Shows a title, a sentence on why the member must sign in, and one button that pushes the
 * account's verification route on top, so that going back returns here. It keeps no state and
 * fetches nothing.
 */
import { useRouter } from 'expo-router';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { ScreenMessage } from '@/frame/kit/ScreenMessage';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { pl } from '@/text/pl';
import { makePageStyles } from '../pageStyles';

const texts = pl.content.book;

interface BookSignInProps {
  title: string;
  /**
   * Chooses between the two sentences only; the button leads to the same route either way.
   */
  requiresVerification: boolean;
}

export function BookSignIn({ title, requiresVerification }: BookSignInProps) {
  const router = useRouter();
  const styles = useThemedStyles(makePageStyles);
  return (
    <ScreenMessage>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      <Text style={styles.text}>
        {requiresVerification ? texts.signInVerifiedRequired : texts.signInRequired}
      </Text>
      <Button
        primary
        label={texts.signIn}
        accessibilityLabel={texts.signInA11y}
        onPress={() => router.push('/account/verify')}
      />
    </ScreenMessage>
  );
}
