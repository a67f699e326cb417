/*
 * Draws the card with its buttons and, below them, how far the reading has come. The service has
 * one state, which may belong to another text, so the player compares targets first: its own text
 * gets pause or resume, and stop, while another text's progress stays hidden. Presses go to the
 * service or to `onStart`, and the outcome comes back through `state`.
 */
import { View } from 'react-native';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { pl } from '@/text/pl';
import { type SpeechRecord, targetKey } from '../speech/speechText';
import type { ListenService, ListenState } from './ListenService';
import { makeListenStyles } from './listenStyles';
import { VoiceSettings } from './VoiceSettings';

const texts = pl.listen;

interface PlayerProps {
  state: ListenState;
  speech: SpeechRecord;
  needsNetwork: boolean;
  service: ListenService;
  onStart: () => void;
}

export function Player({ state, speech, needsNetwork, service, onStart }: PlayerProps) {
  const styles = useThemedStyles(makeListenStyles);
  const isOurs = state.kind !== 'idle' && targetKey(state.target) === targetKey(speech.target);
  // A saved place counts too: a text left at chunk 1 when another one started still offers to
  // resume, though the state no longer names it.
  const canResume = isOurs || service.resumeIndex(speech) !== null;
  return (
    <View style={styles.card}>
      <View style={styles.buttons}>
        {isOurs && state.kind === 'playing' ? (
          <Button primary icon="glosnik" label={texts.pause} onPress={() => service.pause()} />
        ) : (
          <Button
            primary
            icon="glosnik"
            label={canResume ? texts.resume : texts.start}
            accessibilityLabel={canResume ? texts.resume : texts.startA11y}
            onPress={onStart}
          />
        )}
        {isOurs && <Button label={texts.stop} onPress={() => service.stop()} />}
      </View>
      {(isOurs || state.kind === 'idle') && <Status state={state} />}
      {needsNetwork && (
        <>
          <Text style={styles.small}>{texts.networkNote}</Text>
          <VoiceSettings service={service} />
        </>
      )}
    </View>
  );
}

/**
 * An idle state names no text, so its notice, if there is one, stands without any progress.
 */
function Status({ state }: { state: ListenState }) {
  const styles = useThemedStyles(makeListenStyles);
  const notice = state.kind !== 'playing' && state.notice;
  if (state.kind === 'idle') {
    return notice && <LiveMessage kind="info" text={texts.notices[notice]} />;
  }
  const plain = state.kind === 'playing' ? texts.statePlaying : texts.statePaused;
  // Indexes count from 0, so index 0 of 3 is shown as 1 of 3; the minimum keeps the shown number
  // from passing the total.
  return (
    <View style={styles.status}>
      <Text style={styles.small}>
        {texts.progress(Math.min(state.index + 1, state.total), state.total)}
      </Text>
      <LiveMessage
        kind="info"
        text={notice ? texts.notices[notice] : plain}
        style={!notice && styles.small}
      />
    </View>
  );
}
