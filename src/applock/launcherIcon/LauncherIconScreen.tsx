import { ScrollView } from 'react-native';
import { makeStyles } from '@/account/codes/formStyles';
import { Section } from '@/account/Section';
import type { LauncherIconChoice } from '@/device/launcherIcon.contract';
import { Text } from '@/device/text';
import { showAlert } from '@/frame/kit/alerts';
import { Button } from '@/frame/kit/Button';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { SwitchRow } from '@/frame/kit/SwitchRow';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { pl } from '@/text/pl';
import { type LauncherIconView, viewFor } from './launcherIcon';
import { useLauncherIcon } from './useLauncherIcon';

const texts = pl.launcherIcon;

type ChangeableView = Extract<LauncherIconView, { kind: 'switch' | 'repair' }>;

export function LauncherIconScreen() {
  const styles = useThemedStyles(makeStyles);
  const { state, busy, message, change } = useLauncherIcon();

  const changeTo = (target: LauncherIconChoice) => {
    change(target).catch(() => undefined);
  };
  const confirmChange = (isDiscreet: boolean) =>
    showAlert(texts.confirmTitle, isDiscreet ? texts.confirmOn : texts.confirmOff, [
      { text: texts.cancel, style: 'cancel' },
      { text: texts.confirmOk, onPress: () => changeTo(isDiscreet ? 'discreet' : 'default') },
    ]);

  const view = viewFor(state);
  if (view.kind === 'loading' || view.kind === 'unavailable') {
    return (
      <ScrollView style={styles.screen} contentContainerStyle={styles.container}>
        <Text style={styles.text}>
          {view.kind === 'loading' ? texts.checking : texts.unavailable}
        </Text>
      </ScrollView>
    );
  }
  return (
    <ScrollView style={styles.screen} contentContainerStyle={styles.container}>
      <Text style={styles.text}>{texts.intro}</Text>
      <Text style={styles.text}>{stateText(view)}</Text>
      {view.kind === 'switch' ? (
        <SwitchRow
          label={texts.switchLabel}
          value={view.on}
          disabled={busy}
          onValueChange={confirmChange}
        />
      ) : (
        <Button primary label={texts.repair} disabled={busy} onPress={() => changeTo('default')} />
      )}
      {message && <LiveMessage {...message} />}
      <Section title={texts.limitsTitle}>
        <Text style={styles.small}>{texts.limitsNote}</Text>
      </Section>
    </ScrollView>
  );
}

function stateText(view: ChangeableView): string {
  if (view.kind === 'switch') return view.on ? texts.stateDiscreet : texts.stateDefault;
  return view.state === 'both' ? texts.stateBoth : texts.stateNone;
}
