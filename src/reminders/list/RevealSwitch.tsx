/*
 * Draws a card with one switch that sets, through the reminders engine, whether notifications show
 * their own texts or neutral ones. The switch takes its position from the value passed in and
 * holds no copy, so a stored change has to come back through the parent.
 */
import { View } from 'react-native';
import { Text } from '@/device/text';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { SwitchRow } from '@/frame/kit/SwitchRow';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { useAction } from '@/frame/kit/useAction';
import { getRemindersEngine } from '@/services';
import { pl } from '@/text/pl';
import { explainUnsaved } from './explainUnsaved';

const texts = pl.reminders.reveal;

export function RevealSwitch({ value }: { value: boolean }) {
  const styles = useThemedStyles(makeFormStyles);
  const { isBusy, run } = useAction();
  // Resolves even when saving went wrong, since explainUnsaved turns a bad outcome into an alert.
  const change = async (reveal: boolean) =>
    explainUnsaved(await getRemindersEngine().setReveal(reveal), texts.failed);
  return (
    <View style={styles.card}>
      <SwitchRow
        header
        label={texts.title}
        accessibilityLabel={texts.switchLabel}
        value={value}
        disabled={isBusy}
        onValueChange={(reveal) => run(() => change(reveal))}
      />
      <Text style={styles.small}>{texts.description}</Text>
    </View>
  );
}
