/*
 * Shows a message with one button that leads back to the list of materials.
 */
import { useRouter } from 'expo-router';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { ScreenMessage } from '@/frame/kit/ScreenMessage';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { pl } from '@/text/pl';
import { makePageStyles } from '../pageStyles';

/**
 * `backLabel` changes only the wording; the button goes to `/materials` whatever it says.
 */
interface NothingHereProps {
  text: string;
  backLabel?: string;
}

/** For a link to something that the materials don't hold, or no longer. */
export function NothingHere({ text, backLabel = pl.content.backToList }: NothingHereProps) {
  // `dismissTo` goes back to a list already in the stack, so the dead link doesn't stay behind it
  // as a `push` would leave it.
  const router = useRouter();
  const styles = useThemedStyles(makePageStyles);
  return (
    <ScreenMessage>
      <Text style={styles.text}>{text}</Text>
      <Button primary label={backLabel} onPress={() => router.dismissTo('/materials')} />
    </ScreenMessage>
  );
}
