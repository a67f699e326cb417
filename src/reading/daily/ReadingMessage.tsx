/*
 * Shows a text in the middle of a screen message, with a primary button below it if the caller
 * gives one. The button's label, state and action are passed on as they are.
 */
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { ScreenMessage } from '@/frame/kit/ScreenMessage';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';

interface ReadingMessageProps {
  text: string;
  /** What the member can do about it. */
  button?: { label: string; disabled?: boolean; onPress: () => void };
}

/** Stands where a reading would be. */
export function ReadingMessage({ text, button }: ReadingMessageProps) {
  const styles = useThemedStyles(makeFormStyles);
  return (
    <ScreenMessage>
      <Text style={styles.text}>{text}</Text>
      {button && <Button primary {...button} />}
    </ScreenMessage>
  );
}
