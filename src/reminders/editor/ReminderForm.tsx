/*
 * Edits one reminder as a draft and writes nothing until the member saves. The fields change the
 * draft through one helper, and a comparison with the first draft tells whether there is anything
 * to lose on leaving. Saving and removing share one busy state and one message line. Both leave
 * through the discard guard when the records took the change, and stay with a message when they
 * didn't.
 */
import { useState } from 'react';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { confirmAction } from '@/frame/kit/confirmAction';
import { messageField } from '@/frame/kit/fieldStyles';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LabelledField } from '@/frame/kit/LabelledField';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { Section } from '@/frame/kit/Section';
import { SwitchRow } from '@/frame/kit/SwitchRow';
import { TextInput } from '@/frame/kit/TextInput';
import { useTheme, useThemedStyles } from '@/frame/kit/ThemeProvider';
import { touchTarget } from '@/frame/kit/theme';
import { typedByHand } from '@/frame/kit/typedByHand';
import { useAction } from '@/frame/kit/useAction';
import { useDiscardGuard } from '@/frame/kit/useDiscardGuard';
import { errorText } from '@/reminders/errorText';
import {
  MAX_TEXT_LENGTH,
  type ReminderDef,
  type ReminderLink,
} from '@/reminders/records/reminderDef';
import { saveReminder } from '@/reminders/saveReminder';
import { showRepairAlert } from '@/reminders/showRepairAlert';
import { getRemindersEngine } from '@/services';
import { pl } from '@/text/pl';
import { DaysPicker, toggleDay } from './DaysPicker';
import { LinkChoice } from './LinkChoice';
import { readTime, TimeFields, type TypedTime, typedTime } from './TimeFields';

const texts = pl.reminders.edit;

interface ReminderFormProps {
  /** Undefined for a new one. */
  def: ReminderDef | undefined;
  onDone: () => void;
}

interface Draft {
  text: string;
  daily: boolean;
  /** Kept while "daily" is chosen, for a change of mind. */
  days: readonly number[];
  /**
   * Kept as text, so that half-typed input survives; it becomes numbers only on saving.
   */
  time: TypedTime;
  enabled: boolean;
  link: ReminderLink | undefined;
}

/**
 * A new reminder starts as daily, at 19:00 and switched on. A saved one with days [1, 3] gives
 * daily false and those days, while a daily one starts with no days selected.
 */
const draftOf = (def: ReminderDef | undefined): Draft => ({
  text: def?.text ?? '',
  daily: !def || def.days === 'daily',
  days: def && def.days !== 'daily' ? def.days : [],
  time: typedTime(def?.hour ?? 19, def?.minute ?? 0),
  enabled: def?.enabled ?? true,
  link: def?.link,
});

export function ReminderForm({ def, onDone }: ReminderFormProps) {
  const { colors, fonts } = useTheme();
  const styles = useThemedStyles(makeFormStyles);
  // Taken once, on mounting. A later change of the definition reaches neither this nor the draft,
  // so typing isn't overwritten.
  const [untouched] = useState(() => draftOf(def));
  const [draft, setDraft] = useState(untouched);
  // Merges into the latest draft and not the rendered one, so two changes before the next render
  // both count.
  const change = (changes: Partial<Draft>) => setDraft((before) => ({ ...before, ...changes }));
  const { text, daily, days, time, enabled, link } = draft;
  const { isBusy, message, say, run } = useAction();
  // Compares content, so text that is typed and then deleted again counts as unchanged.
  const isChanged = JSON.stringify(draft) !== JSON.stringify(untouched);
  const leave = useDiscardGuard(isChanged, { isSaving: isBusy });

  // Days picked before a switch back to "daily" are dropped here. The typed time "19" and "05"
  // goes out as hour 19 and minute 5.
  const save = async () => {
    const result = await saveReminder({
      id: def?.id,
      text,
      days: daily ? 'daily' : days,
      ...readTime(time),
      enabled,
      link,
    });
    // A refusal keeps the form open with the draft intact.
    if (result.ok) leave(onDone);
    else say(errorText(result.reason));
  };

  // Takes the definition as an argument, as only a saved reminder can be removed.
  const remove = async ({ id }: ReminderDef) => {
    if (!(await confirmAction(texts.removeTitle, texts.removeBody, texts.confirmRemove))) return;
    // A refusal without a reason gets the general error text.
    const { saved, systemOk, reason = 'error' } = await getRemindersEngine().remove(id);
    if (!saved) return say(errorText(reason));
    // The reminder is already gone from the records, so notifications that are out of step bring
    // an alert but don't keep the member here.
    if (!systemOk) showRepairAlert();
    leave(onDone);
  };

  return (
    <>
      <LabelledField label={texts.text}>
        <TextInput
          {...typedByHand}
          multiline
          value={text}
          onChangeText={(typed) => change({ text: typed })}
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
          onDaily={(isDaily) => change({ daily: isDaily })}
          onToggle={(day) => change({ days: toggleDay(days, day) })}
        />
        <TimeFields value={time} onChange={(typed) => change({ time: typed })} />
      </Section>
      <SwitchRow
        label={texts.enabled}
        value={enabled}
        onValueChange={(isOn) => change({ enabled: isOn })}
      />
      <LinkChoice saved={def?.link} value={link} onChange={(chosen) => change({ link: chosen })} />
      <LiveMessage {...message} />
      <Button primary label={texts.save} busy={isBusy} onPress={() => run(save)} />
      {def && <Button label={texts.remove} busy={isBusy} onPress={() => run(() => remove(def))} />}
    </>
  );
}
