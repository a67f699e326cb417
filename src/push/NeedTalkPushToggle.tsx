/*
 * Shows the switch for 'need_talk' messages along with its progress, its problems and a way to the
 * phone's settings. Mounting asks the account's push service to sync with the server; what comes
 * of it arrives through the same snapshot that feeds the messages.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/frame/kit/Button';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { spacing } from '@/frame/kit/theme';
import { pl } from '@/text/pl';
import { openSettings } from './openSettings';
import { PushSwitch } from './PushSwitch';
import { problemText } from './problemText';
import { usePush } from './usePush';

const texts = pl.push;

/** For whoever is ready to talk: to hear of it when somebody needs that. */
export function NeedTalkPushToggle() {
  const { snapshot, service } = usePush();
  const { kinds, busy, problem, sendingAvailable } = snapshot;
  useEffect(() => {
    service.account.sync();
  }, [service]);
  // Compared with false, because null means that the server hasn't said: it is null after signing
  // out, when no warning is due.
  const isSilenced = kinds.includes('need_talk') && sendingAvailable === false;
  return (
    <View style={layout.toggle}>
      <PushSwitch kind="need_talk" label={texts.needTalk.label} hint={texts.needTalk.hint} />
      <LiveMessage kind="progress" text={busy ? texts.needTalk.working : null} />
      <LiveMessage kind="info" text={isSilenced ? texts.serverUnavailable : null} />
      <LiveMessage assertive text={problemText(problem)} />
      {problem === 'denied' && <Button label={texts.openSettings} onPress={openSettings} />}
    </View>
  );
}

const layout = StyleSheet.create({ toggle: { gap: spacing.sm } });
