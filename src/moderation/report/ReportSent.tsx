/*
 * Confirms that a report was sent and, when it was about a person, offers to block them as well.
 * Blocking is optional: the closing button works without it.
 */
import { useRouter } from 'expo-router';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { pl } from '@/text/pl';
import { BlockButton } from '../blocks/BlockButton';

const texts = pl.moderation.report;

/** `personId` is null after a report about content, which nobody can be blocked for. */
export function ReportSent({ personId }: { personId: string | null }) {
  const router = useRouter();
  const styles = useThemedStyles(makeFormStyles);
  // The closing button goes back where there is a screen to return to. Opened straight from a link
  // there may be none, and it then replaces this screen with the start page.
  return (
    <>
      <Text role="heading" style={styles.heading}>
        {texts.doneTitle}
      </Text>
      <LiveMessage kind="info" text={texts.doneBody} />
      {personId && (
        <>
          <Text style={styles.text}>{texts.blockOffer}</Text>
          <BlockButton personId={personId} label={pl.moderation.block.blockPerson} />
        </>
      )}
      <Button
        primary
        label={texts.done}
        onPress={() => (router.canGoBack() ? router.back() : router.replace('/'))}
      />
    </>
  );
}
