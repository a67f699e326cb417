/*
 * Shows the listening card for one text and keeps the service in step with it. Effects pass on a
 * changed text or rate, `start` reads with the current ones, and unmounting leaves the text.
 * Availability decides what appears: nothing while it is unknown or there is no module, a way to
 * the voice settings when nothing can speak, otherwise the player.
 */
import { useCallback, useEffect, useState } from 'react';
import { View } from 'react-native';
import { Text } from '@/device/text';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { ForcedThemeMode, useThemedStyles } from '@/frame/kit/ThemeProvider';
import { pl } from '@/text/pl';
import { useReaderSettings } from '../reader/useReaderSettings';
import { type SpeechRecord, targetKey } from '../speech/speechText';
import type { Availability, ListenService } from './ListenService';
import { makeListenStyles } from './listenStyles';
import { Player } from './Player';
import { useListen } from './useListen';
import { useStartOnce } from './useStartOnce';
import { VoiceSettings } from './VoiceSettings';

const texts = pl.listen;

/** Reads the text of its screen aloud; it leaves with the screen, and the reading pauses. */
export function ListenBar({ speech }: { speech: SpeechRecord }) {
  if (!useModuleAvailable('listen')) return null;
  // The key gives another target a new Bar, so the old one's cleanup leaves its own text.
  return (
    <ForcedThemeMode mode={null}>
      <Bar key={targetKey(speech.target)} speech={speech} />
    </ForcedThemeMode>
  );
}

function Bar({ speech }: { speech: SpeechRecord }) {
  const { state, availability, service, hasLooked } = useListen();
  const { rate } = useReaderSettings().settings;
  // Kept from the first render, so that a new `speech` object for the same target, say with
  // another digest, doesn't run the cleanup below and pause the reading.
  const [target] = useState(speech.target);

  useEffect(() => {
    service.textChanged(speech);
  }, [service, speech]);
  useEffect(() => {
    service.changeRate(rate);
  }, [service, rate]);
  const start = useCallback(() => {
    service.start(speech, rate);
  }, [service, speech, rate]);
  useStartOnce(startable(availability, hasLooked), start);
  useEffect(
    () => () => {
      service.leave(target);
      service.dismissNotice();
    },
    [service, target],
  );

  switch (availability.kind) {
    case 'unknown':
    case 'no-module':
      return null;
    case 'unavailable':
      return <NoVoice service={service} />;
    case 'ready':
      return (
        <Player
          state={state}
          speech={speech}
          needsNetwork={availability.network}
          service={service}
          onStart={start}
        />
      );
  }
}

/**
 * 'not tell yet' keeps the wish to start waiting, while 'not start' uses it up, so that answer has
 * to wait until the look is over.
 */
function startable(availability: Availability, hasLooked: boolean) {
  if (availability.kind === 'ready') return 'start';
  // An engine may only be waking up.
  return availability.kind === 'unavailable' && hasLooked ? 'not start' : 'not tell yet';
}

function NoVoice({ service }: { service: ListenService }) {
  const styles = useThemedStyles(makeListenStyles);
  return (
    <View style={styles.card}>
      <Text style={styles.text}>{texts.unavailable}</Text>
      <Text style={styles.small}>{texts.unavailableHelp}</Text>
      <VoiceSettings service={service} />
    </View>
  );
}
