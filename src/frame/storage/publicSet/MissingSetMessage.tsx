/*
 * Shows what a screen has instead of published data, driven by the kind of view it is given. A
 * disabled or loading view becomes a line of text; an empty one gets an illustration, its text and
 * a button that calls the view's `retry`. The whole-screen form wraps the same message and offers
 * help only for the empty kind.
 */
import { Text } from '@/device/text';
import { HelpNowButton } from '@/frame/help/HelpNowButton';
import { Button } from '@/frame/kit/Button';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { Illustration } from '@/frame/kit/Illustration';
import { ScreenMessage } from '@/frame/kit/ScreenMessage';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import type { MissingSet } from './usePublicSetView';

interface RetryTexts {
  retry: string;
  retrying: string;
}

interface MissingSetProps {
  view: MissingSet;
  texts: RetryTexts & { disabled?: string; loading: string; noData: string };
}

/** Stands in for published data until there is any. */
export function MissingSetMessage({ view, texts }: MissingSetProps) {
  const styles = useThemedStyles(makeFormStyles);
  // Past this line the view is narrowed to 'empty', so its `refreshing` and `retry` can be spread
  // into the button.
  if (view.kind !== 'empty') return <Text style={styles.text}>{texts[view.kind]}</Text>;
  return (
    <>
      <Illustration variant="offline" />
      <Text style={styles.text}>{texts.noData}</Text>
      <RetryButton {...view} texts={texts} />
    </>
  );
}

/** The same in place of a whole screen. */
export function MissingSetScreen(props: MissingSetProps) {
  return (
    <ScreenMessage>
      <MissingSetMessage {...props} />
      {props.view.kind === 'empty' && <HelpNowButton />}
    </ScreenMessage>
  );
}

interface RetryButtonProps {
  refreshing: boolean;
  retry: () => void;
  texts: RetryTexts;
}

export function RetryButton({ refreshing, retry, texts }: RetryButtonProps) {
  return (
    <Button
      primary
      label={refreshing ? texts.retrying : texts.retry}
      busy={refreshing}
      onPress={retry}
    />
  );
}
