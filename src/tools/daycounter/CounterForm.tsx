/*
 * Edits the day counter. The fields take their values from the stored state once, on mounting, and
 * live here until save hands a whole counter to onSave; a later change of the stored state reaches
 * only the restart button and the time kept on saving. The form doesn't judge the day or the time
 * itself, but passes on what was read from the fields.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { confirmAction } from '@/frame/kit/confirmAction';
import { lineField } from '@/frame/kit/fieldStyles';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LabelledField } from '@/frame/kit/LabelledField';
import { SwitchRow } from '@/frame/kit/SwitchRow';
import { TextInput } from '@/frame/kit/TextInput';
import { useTheme, useThemedStyles } from '@/frame/kit/ThemeProvider';
import { typedByHand } from '@/frame/kit/typedByHand';
import { useTypedTextGuard } from '@/frame/kit/useTypedTextGuard';
import { readTime, typedTime } from '@/reminders/editor/TimeFields';
import {
  type DayCounterInput,
  type DayCounterState,
  MAX_LABEL_LENGTH,
} from '@/reminders/records/dayCounter';
import { useRemindersAvailable } from '@/reminders/useRemindersAvailable';
import { getDayCounterService } from '@/services';
import { pl } from '@/text/pl';
import { Anniversary } from './Anniversary';
import { StartDate } from './StartDate';
import { readDay, typedDay } from './typedDay';

const texts = pl.daycounter;

interface CounterFormProps {
  stored: DayCounterState;
  isBusy: boolean;
  /** A clear of the private data is under way: nothing can be saved. */
  isClearing: boolean;
  onSave: (counter: DayCounterInput) => void;
}

export function CounterForm({ stored, isBusy, isClearing, onSave }: CounterFormProps) {
  const { colors, fonts } = useTheme();
  const styles = useThemedStyles(makeFormStyles);
  const canRing = useRemindersAvailable();
  const [enabled, setEnabled] = useState(stored.enabled);
  // An empty stored date gives way to today, so the form opens with a day filled in.
  const [start, setStart] = useState(() =>
    typedDay(stored.startDate || getDayCounterService().today()),
  );
  const [label, setLabel] = useState(stored.label);
  const [hideNumber, setHideNumber] = useState(stored.hideNumber);
  const [rings, setRings] = useState(stored.anniversary.enabled);
  const [time, setTime] = useState(() =>
    typedTime(stored.anniversary.hour, stored.anniversary.minute),
  );

  // Covers the typed fields only, so flipping a switch doesn't set off the guard. The label is
  // compared without the spaces around it, though save hands it over as typed.
  const typed = JSON.stringify([start, label.trim(), time]);
  // State that is never set keeps the value of the first render. Typing something and taking it
  // back therefore lifts the guard, while a save doesn't move this mark; only mounting anew does.
  const [untouched] = useState(typed);
  useTypedTextGuard(typed !== untouched, isBusy);

  const save = () => {
    const { hour, minute } = readTime(time);
    // With the switch off, an unreadable time shouldn't get in the way of saving the rest, so the
    // stored time is kept. One unreadable part is enough, as 8 + NaN is NaN. With the switch on,
    // the time goes to onSave even if it is NaN.
    const isTimeKept = !rings && Number.isNaN(hour + minute);
    const anniversary = isTimeKept
      ? { ...stored.anniversary, enabled: false }
      : { enabled: rings, hour, minute };
    onSave({ enabled, startDate: readDay(start), label, hideNumber, anniversary });
  };

  // Starts from the stored counter and not from the fields, so unsaved edits aren't saved along
  // with the new date. Today is asked for after the confirmation: a dialog left open past midnight
  // gives the new day.
  const restart = async () => {
    const { restartTitle, restartBody, confirmRestart } = texts;
    if (!(await confirmAction(restartTitle, restartBody, confirmRestart))) return;
    onSave({ ...stored, startDate: getDayCounterService().today() });
  };

  // The anniversary is shown only while the counter is switched on here and reminders are
  // available, but its values live in this form, so they are saved even when it is out of sight.
  // Restart depends on the stored switch instead: turning the counter on doesn't bring it up
  // before a save.
  return (
    <>
      <SwitchRow label={texts.enable} value={enabled} onValueChange={setEnabled} />
      <StartDate value={start} onChange={setStart} />
      <LabelledField label={texts.label}>
        <TextInput
          {...typedByHand}
          value={label}
          onChangeText={setLabel}
          maxLength={MAX_LABEL_LENGTH}
          accessibilityLabel={texts.label}
          style={lineField(colors, fonts)}
        />
        <Text style={styles.small}>{texts.labelHint(MAX_LABEL_LENGTH)}</Text>
      </LabelledField>
      <View>
        <SwitchRow label={texts.hide} value={hideNumber} onValueChange={setHideNumber} />
        <Text style={styles.small}>{texts.hideDescription}</Text>
      </View>
      {enabled && canRing && (
        <Anniversary
          startDate={readDay(start)}
          rings={rings}
          onRings={setRings}
          time={time}
          onTime={setTime}
        />
      )}
      <Button primary label={texts.save} busy={isBusy} disabled={isClearing} onPress={save} />
      {stored.enabled && (
        <Button label={texts.restart} busy={isBusy} disabled={isClearing} onPress={restart} />
      )}
    </>
  );
}
