/*
 * Draws a card of chips, one for each snooze setting, and stores the tapped one through the
 * reminders engine. The chip that equals the passed value is marked as selected; no choice is
 * remembered here, so the mark moves when the parent passes a new value.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { Chip } from '@/frame/kit/Chip';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { spacing } from '@/frame/kit/theme';
import { useAction } from '@/frame/kit/useAction';
import { SNOOZE_SETTINGS, type SnoozeSetting } from '@/reminders/planning/snoozeSetting';
import { getRemindersEngine } from '@/services';
import { pl } from '@/text/pl';
import { explainUnsaved } from './explainUnsaved';

const texts = pl.reminders.snooze;

/**
 * Labels are looked up by the setting itself, so a new entry in SNOOZE_SETTINGS needs a text in
 * both options and optionA11y.
 */
export function SnoozeChoice({ value }: { value: SnoozeSetting }) {
  const styles = useThemedStyles(makeFormStyles);
  const { run } = useAction();
  const change = async (setting: SnoozeSetting) =>
    explainUnsaved(await getRemindersEngine().setSnooze(setting), texts.failed);
  return (
    <View style={styles.card}>
      <Text role="heading" style={styles.heading}>
        {texts.title}
      </Text>
      <View style={layout.chips}>
        {SNOOZE_SETTINGS.map((setting) => (
          <Chip
            key={setting}
            label={texts.options[setting]}
            accessibilityLabel={texts.optionA11y[setting]}
            selected={setting === value}
            onPress={() => run(() => change(setting))}
          />
        ))}
      </View>
      <Text style={styles.small}>{texts.description}</Text>
    </View>
  );
}

/**
 * Stands apart from the themed styles because it holds only spacing and direction.
 */
const layout = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
});
