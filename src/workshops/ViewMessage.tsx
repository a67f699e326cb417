/*
 * Shows what stands in place of the workshops when there are none to list. An empty view gets a
 * retry button and the help button; any other kind gets one line of text.
 */
import { Text } from '@/device/text';
import { HelpNowButton } from '@/frame/help/HelpNowButton';
import { Button } from '@/frame/kit/Button';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { Illustration } from '@/frame/kit/Illustration';
import { ScreenMessage } from '@/frame/kit/ScreenMessage';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { pl } from '@/text/pl';
import type { MissingWorkshops } from './useWorkshopsView';

const texts = pl.workshops;

export function ViewMessage({ view }: { view: MissingWorkshops }) {
  const styles = useThemedStyles(makeFormStyles);
  // Beyond this check the kind itself is the key of its text, so a new kind needs an entry of the
  // same name in `texts`.
  if (view.kind !== 'empty') {
    return (
      <ScreenMessage>
        <Text style={styles.text}>{texts[view.kind]}</Text>
      </ScreenMessage>
    );
  }
  return (
    <ScreenMessage>
      <Illustration variant="offline" />
      <Text style={styles.text}>{texts.noData}</Text>
      <Button
        primary
        label={view.refreshing ? texts.retrying : texts.retry}
        busy={view.refreshing}
        onPress={view.retry}
      />
      <HelpNowButton />
    </ScreenMessage>
  );
}
