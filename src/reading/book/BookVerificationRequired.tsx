/*
 * Offers three ways on to a member whose verification is wanting: entering a code, trying again or
 * going back to the materials. Only the retry does its work in place, through useAction; the other
 * two buttons just navigate.
 */
import { useRouter } from 'expo-router';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { ScreenMessage } from '@/frame/kit/ScreenMessage';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { useAction } from '@/frame/kit/useAction';
import { pl } from '@/text/pl';
import { makePageStyles } from '../pageStyles';

const texts = pl.content.book;

interface BookVerificationRequiredProps {
  title: string;
  /**
   * Handed to run as it is. Only the retry button is disabled while isBusy, so the member can
   * still leave or enter a code meanwhile.
   */
  onRetry: () => Promise<void>;
}

export function BookVerificationRequired({ title, onRetry }: BookVerificationRequiredProps) {
  const router = useRouter();
  const styles = useThemedStyles(makePageStyles);
  const { isBusy, run } = useAction();
  return (
    <ScreenMessage>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      <Text style={styles.text}>{texts.verificationRequired}</Text>
      <Button
        primary
        label={texts.verificationCode}
        onPress={() => router.push('/account/handle-code')}
      />
      <Button label={texts.verificationRetry} disabled={isBusy} onPress={() => run(onRetry)} />
      <Button label={pl.content.backToList} onPress={() => router.dismissTo('/materials')} />
    </ScreenMessage>
  );
}
