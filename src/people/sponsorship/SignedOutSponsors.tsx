/*
 * Draws a fixed introduction to sponsorship with a button that leads to the account's verification
 * screen. It keeps no state and makes no request of its own; the guide at the end decides for
 * itself whether to show a link or a text that unfolds.
 */
import { useRouter } from 'expo-router';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { Illustration } from '@/frame/kit/Illustration';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { pl } from '@/text/pl';
import { SponsorGuide } from './SponsorGuide';

const texts = pl.sponsorship;

/** Tells whoever has no account yet that there are sponsors, and how to ask one. */
export function SignedOutSponsors() {
  const router = useRouter();
  const styles = useThemedStyles(makeFormStyles);
  return (
    <>
      <Illustration variant="tavelin" />
      <Text role="heading" style={styles.heading}>
        {texts.section}
      </Text>
      <Text style={styles.text}>{texts.signedOut}</Text>
      <Button primary label={texts.signIn} onPress={() => router.push('/account/verify')} />
      <SponsorGuide />
    </>
  );
}
