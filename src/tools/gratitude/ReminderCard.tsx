/*
 * Shows the gratitude reminder as a card with a switch and a time, and stores both through
 * saveGratitudeReminder. The card looks up the stored reminder in the snapshot and keys the form
 * by its id, switch and time, so a stored change mounts a new form that starts from the new
 * values. What is typed lives in the form until it is saved.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { success } from '@/frame/kit/message';
import { SwitchRow } from '@/frame/kit/SwitchRow';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { type Action, useAction } from '@/frame/kit/useAction';
import { readTime, TimeFields, typedTime } from '@/reminders/editor/TimeFields';
import { LoadFailed } from '@/reminders/LoadFailed';
import type { ReminderDef } from '@/reminders/records/reminderDef';
import { STARTER_DEFAULTS } from '@/reminders/records/starterSet';
import type { RemindersState } from '@/reminders/useReminders';
import { pl } from '@/text/pl';
import { reminderResultText, saveGratitudeReminder } from './eveningReminder';

const texts = pl.gratitude.reminder;

export function ReminderCard({ reminders }: { reminders: RemindersState }) {
  const styles = useThemedStyles(makeFormStyles);
  // Held here and not in the form, so the message of a save outlives the remount that the save
  // itself can cause.
  const action = useAction();
  const { snapshot, error, refresh } = reminders;
  // Without a snapshot there is no form to show; a failed load gets a retry through refresh.
  if (!snapshot) return error && <LoadFailed onRetry={refresh} />;
  const def = snapshot.defs.find(({ kind }) => kind === 'gratitude');
  return (
    <View style={styles.card}>
      <Text role="heading" style={styles.heading}>
        {texts.title}
      </Text>
      <Text style={styles.small}>{texts.description}</Text>
      <ReminderForm
        key={def && `${def.id} ${def.enabled} ${def.hour}:${def.minute}`}
        def={def}
        action={action}
        isClearing={snapshot.clearing}
      />
      <LiveMessage {...action.message} />
    </View>
  );
}

interface ReminderFormProps {
  def: ReminderDef | undefined;
  action: Action;
  isClearing: boolean;
}

function ReminderForm({ def, action: { isBusy, say, run }, isClearing }: ReminderFormProps) {
  const isStoredOn = def?.enabled ?? false;
  const { hour, minute } = def ?? STARTER_DEFAULTS.gratitude;
  const [enabled, setEnabled] = useState(isStoredOn);
  const [time, setTime] = useState(() => typedTime(hour, minute));

  // The switch passes its new value and the button passes the current one, so flipping the switch
  // also stores whatever time is typed.
  const save = (wanted: boolean) => {
    setEnabled(wanted);
    // There is nothing to switch off.
    if (!wanted && !def) return;
    run(async () => {
      const result = await saveGratitudeReminder(wanted, readTime(time));
      // The switch moved before the result was known, so a failure puts it back; the typed time
      // stays for correcting.
      if (!result.ok) setEnabled(isStoredOn);
      say(reminderResultText(result) ?? success(texts.saved));
    });
  };

  return (
    <>
      <SwitchRow
        label={texts.switchLabel}
        value={enabled}
        disabled={isBusy || isClearing}
        onValueChange={save}
      />
      <TimeFields labels={texts} value={time} onChange={setTime} />
      <Button
        label={texts.saveTime}
        busy={isBusy}
        disabled={isClearing}
        onPress={() => save(enabled)}
      />
    </>
  );
}
