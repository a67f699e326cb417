/*
 * Shows the calls service's notice about a dialled call and offers the opposite of what was
 * decided: undo for a call that was counted, tick for one that was too short. The notice is a
 * snapshot of the service and not state of this component, so it follows changes made elsewhere,
 * too.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { useRevealed } from '@/frame/kit/reveal';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { spacing } from '@/frame/kit/theme';
import { useSnapshot } from '@/frame/state/useSnapshot';
import { getCallsService } from '@/services';
import { pl } from '@/text/pl';
import { useCallsAction } from './useCallsAction';

const texts = pl.calls.notice;

/** Says what became of the last call that was dialled in the app, and lets the member correct it. */
export function DialNotice() {
  const styles = useThemedStyles(makeFormStyles);
  const service = getCallsService();
  // These functions are handed over without their service, as undoAuto and tick are below, so they
  // have to work without "this".
  const notice = useSnapshot({ getSnapshot: service.getNotice, subscribe: service.subscribe });
  const { isBusy, message, run } = useCallsAction();
  const view = useRevealed(notice);
  // A message can outlast its notice: when the notice is gone but an action still has something to
  // report, the view stays for the message alone.
  if (!notice && !message) return null;
  return (
    <View ref={view} style={layout.notice}>
      {notice && (
        <Text accessibilityLiveRegion="polite" style={styles.text}>
          {notice.kind === 'ticked' ? texts.ticked(notice.count, notice.goal) : texts.tooShort}
        </Text>
      )}
      {notice?.kind === 'ticked' && (
        <Button label={texts.undo} busy={isBusy} onPress={() => run(service.undoAuto)} />
      )}
      {notice?.kind === 'too-short' && (
        <Button label={texts.tick} busy={isBusy} onPress={() => run(service.tick)} />
      )}
      <LiveMessage {...message} />
    </View>
  );
}

const layout = StyleSheet.create({ notice: { gap: spacing.sm } });
