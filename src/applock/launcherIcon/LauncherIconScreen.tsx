/*
 * Lets the member switch between the app's two launcher icons and repair a launcher that shows
 * both or neither. useLauncherIcon supplies the state and carries out changes; viewFor turns that
 * state into one of four views, and the screen draws from the view alone. A switch asks for
 * confirmation first, a repair goes straight to 'default'.
 */
import { Text } from '@/device/text';
import { showAlert } from '@/frame/kit/alerts';
import { Button } from '@/frame/kit/Button';
import { FormScreen } from '@/frame/kit/FormScreen';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { Section } from '@/frame/kit/Section';
import { SwitchRow } from '@/frame/kit/SwitchRow';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { pl } from '@/text/pl';
import { type LauncherIconView, viewFor } from './launcherIcon';
import { useLauncherIcon } from './useLauncherIcon';

const texts = pl.launcherIcon;

/**
 * The views left after the early return below; stateText accepts no others.
 */
type ChangeableView = Extract<LauncherIconView, { kind: 'switch' | 'repair' }>;

export function LauncherIconScreen() {
  const styles = useThemedStyles(makeFormStyles);
  const { state, isBusy, message, change } = useLauncherIcon();

  // The switch shows view.on, not the value just tapped, so cancelling needs no undoing: the state
  // has not changed.
  const confirmChange = (isDiscreet: boolean) =>
    showAlert(texts.confirmTitle, isDiscreet ? texts.confirmOn : texts.confirmOff, [
      { text: texts.cancel, style: 'cancel' },
      { text: texts.confirmOk, onPress: () => change(isDiscreet ? 'discreet' : 'default') },
    ]);

  const view = viewFor(state);
  // Neither view offers a control. Returning here also narrows the type for the rest of the
  // screen.
  if (view.kind === 'loading' || view.kind === 'unavailable') {
    return (
      <FormScreen>
        <Text style={styles.text}>
          {view.kind === 'loading' ? texts.checking : texts.unavailable}
        </Text>
      </FormScreen>
    );
  }
  return (
    <FormScreen>
      <Text style={styles.text}>{texts.intro}</Text>
      <Text style={styles.text}>{stateText(view)}</Text>
      {view.kind === 'switch' ? (
        <SwitchRow
          label={texts.switchLabel}
          value={view.on}
          disabled={isBusy}
          onValueChange={confirmChange}
        />
      ) : (
        <Button primary label={texts.repair} busy={isBusy} onPress={() => change('default')} />
      )}
      <LiveMessage {...message} />
      <Section title={texts.limitsTitle}>
        <Text style={styles.small}>{texts.limitsNote}</Text>
      </Section>
    </FormScreen>
  );
}

/**
 * A repair view holds just 'both' or 'none', so whatever isn't 'both' is 'none'.
 */
function stateText(view: ChangeableView): string {
  if (view.kind === 'switch') return view.on ? texts.stateDiscreet : texts.stateDefault;
  return view.state === 'both' ? texts.stateBoth : texts.stateNone;
}
