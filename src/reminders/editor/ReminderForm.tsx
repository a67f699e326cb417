import { useState } from 'react';
import { Text, TextInput } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { confirmAction } from '@/frame/kit/confirmAction';
import { messageField } from '@/frame/kit/fieldStyles';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LabelledField } from '@/frame/kit/LabelledField';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { Section } from '@/frame/kit/Section';
import { SwitchRow } from '@/frame/kit/SwitchRow';
import { useTheme, useThemedStyles } from '@/frame/kit/ThemeProvider';
import { touchTarget } from '@/frame/kit/theme';
import { typedByHand } from '@/frame/kit/typedByHand';
import { useAction } from '@/frame/kit/useAction';
import { errorText } from '@/reminders/errorText';
import { MAX_TEXT_LENGTH, type ReminderDef } from '@/reminders/records/reminderDef';
import { saveReminder } from '@/reminders/saveReminder';
import { showRepairAlert } from '@/reminders/showRepairAlert';
import { getRemindersEngine } from '@/services';
import { pl } from '@/text/pl';
import { DaysPicker, toggleDay } from './DaysPicker';
import { LinkChoice } from './LinkChoice';
import { readTime, TimeFields, typedTime } from './TimeFields';

const texts = pl.reminders.edit;

interface ReminderFormProps {
  /** Undefined for a new one. */
  def: ReminderDef | undefined;
  onDone: () => void;
}

export function ReminderForm({ def, onDone }: ReminderFormProps) {
  const { colors, fonts } = useTheme();
  const styles = useThemedStyles(makeFormStyles);
  const [text, setText] = useState(def?.text ?? '');
  const [daily, setDaily] = useState(!def || def.days === 'daily');
  const [days, setDays] = useState(def && def.days !== 'daily' ? def.days : []);
  const [time, setTime] = useState(typedTime(def?.hour ?? 19, def?.minute ?? 0));
  const [enabled, setEnabled] = useState(def?.enabled ?? true);
  const [link, setLink] = useState(def?.link);
  const { isBusy, message, say, run } = useAction();

  const save = async () => {
    const result = await saveReminder({
      id: def?.id,
      text,
      days: daily ? 'daily' : days,
      ...readTime(time),
      enabled,
      link,
    });
    if (result.ok) onDone();
    else say(errorText(result.reason));
  };

  const remove = async ({ id }: ReminderDef) => {
    if (!(await confirmAction(texts.removeTitle, texts.removeBody, texts.confirmRemove))) return;
    const { saved, systemOk, reason = 'error' } = await getRemindersEngine().remove(id);
    if (!saved) return say(errorText(reason));
    if (!systemOk) showRepairAlert();
    onDone();
  };

  return (
    <>
      <LabelledField label={texts.text}>
        <TextInput
          {...typedByHand}
          multiline
          value={text}
          onChangeText={setText}
          maxLength={MAX_TEXT_LENGTH}
          accessibilityLabel={texts.text}
          style={[messageField(colors, fonts), { minHeight: 2 * touchTarget }]}
        />
        <Text style={styles.small}>{texts.textHint(MAX_TEXT_LENGTH)}</Text>
      </LabelledField>
      <Section title={texts.when}>
        <DaysPicker
          daily={daily}
          days={days}
          onDaily={setDaily}
          onToggle={(day) => setDays(toggleDay(days, day))}
        />
        <TimeFields value={time} onChange={setTime} />
      </Section>
      <SwitchRow label={texts.enabled} value={enabled} onValueChange={setEnabled} />
      <LinkChoice saved={def?.link} value={link} onChange={setLink} />
      <LiveMessage {...message} />
      <Button primary label={texts.save} busy={isBusy} onPress={() => run(save)} />
      {def && <Button label={texts.remove} busy={isBusy} onPress={() => run(() => remove(def))} />}
    </>
  );
}
