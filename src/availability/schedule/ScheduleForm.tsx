/*
 * Edits the one reminder that offers to make the member available at a set time. The fields live
 * in local state, filled from the saved reminder or from defaults, and the hours on offer are
 * worked out again from the typed time on each render. Saving checks the input first, then asks
 * for permission, then hands it to the engine; removing hands over null instead. Both end in the
 * same step, which reports the result and leaves.
 */
import { useState } from 'react';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { confirmAction } from '@/frame/kit/confirmAction';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { success } from '@/frame/kit/message';
import { Section } from '@/frame/kit/Section';
import { SwitchRow } from '@/frame/kit/SwitchRow';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { useAction } from '@/frame/kit/useAction';
import { DaysPicker, toggleDay } from '@/reminders/editor/DaysPicker';
import { readTime, TimeFields, typedTime } from '@/reminders/editor/TimeFields';
import type { DefResult } from '@/reminders/engine/results';
import { errorText } from '@/reminders/errorText';
import { type ReminderDef, validateInput } from '@/reminders/records/reminderDef';
import { showRepairAlert } from '@/reminders/showRepairAlert';
import { getRemindersEngine } from '@/services';
import { pl } from '@/text/pl';
import type { Visibility } from '../records';
import { VisibilityChoice } from '../sheet/VisibilityChoice';
import { untilHourOptions } from './scheduleTexts';
import { UntilHourChoice } from './UntilHourChoice';

const texts = pl.presenceSchedule;

interface ScheduleFormProps {
  /** Null for a new one. */
  initial: ReminderDef | null;
  accountId: string;
  /**
   * Called once the engine has accepted a save or a removal, not after an error.
   */
  onDone: () => void;
}

export function ScheduleForm({ initial, accountId, onDone }: ScheduleFormProps) {
  const styles = useThemedStyles(makeFormStyles);
  // Later changes of `initial` don't reach these fields; the parent has to give the form a new key
  // for that.
  const [enabled, setEnabled] = useState(initial?.enabled ?? true);
  const [daily, setDaily] = useState(!initial || initial.days === 'daily');
  // Kept apart from `daily`, so the picked days survive switching to daily and back.
  const [days, setDays] = useState(initial && initial.days !== 'daily' ? initial.days : []);
  const [time, setTime] = useState(typedTime(initial?.hour ?? 18, initial?.minute ?? 0));
  // Stays as chosen when the time changes, even if that hour is no longer on offer; `save` deals
  // with it.
  const [until, setUntil] = useState(initial?.presence?.untilHour ?? 20);
  const [visibility, setVisibility] = useState<Visibility>(
    initial?.presence?.visibility ?? 'members',
  );
  const { isBusy, message, say, run } = useAction();
  const { hour, minute } = readTime(time);
  // A time of 18:00 offers 19 to 23, one of 22:30 only 23. A time that can't be read as numbers
  // offers nothing.
  const hours = untilHourOptions(hour, minute);

  // A refusal keeps the form open with its reason. When the engine took the change but `systemOk`
  // is false, the change still counts as done: the alert comes up in addition to the success
  // message, and the form closes.
  const finish = (result: DefResult, done: string) => {
    if (!result.ok) return say(errorText(result.reason));
    if (!result.systemOk) showRepairAlert();
    say(success(done));
    onDone();
  };

  const save = async () => {
    // With 20 chosen and the time moved to 21:00, only 22 and 23 are left. NaN then goes into the
    // check, not an hour that the member no longer sees.
    const untilHour = hours.includes(until) ? until : Number.NaN;
    const schedule = { days: daily ? 'daily' : days, hour, minute, enabled } as const;
    const presence = { untilHour, visibility, accountId };
    // The text and the id only fill fields that the check asks for; neither is passed on to the
    // engine.
    const checked = validateInput({ ...schedule, text: '-', kind: 'presence', presence }, 'nowy');
    if (typeof checked === 'string') return say(errorText(checked));
    const engine = getRemindersEngine();
    // Comes after the check, so a form with mistakes never brings up the permission question. A
    // reminder that is switched off doesn't need it.
    if (enabled) await engine.ensurePermission();
    const input = { ...schedule, untilHour, visibility };
    finish(await engine.setPresenceSchedule(input, accountId), texts.saved);
  };

  const remove = async () => {
    // Declining leaves the reminder and the form as they are.
    if (!(await confirmAction(texts.removeTitle, texts.removeBody, texts.confirmRemove))) return;
    finish(await getRemindersEngine().setPresenceSchedule(null, accountId), texts.removed);
  };

  return (
    <>
      <SwitchRow label={texts.enabled} value={enabled} onValueChange={setEnabled} />
      <Section title={texts.when}>
        <DaysPicker
          daily={daily}
          days={days}
          onDaily={setDaily}
          onToggle={(day) => setDays(toggleDay(days, day))}
        />
        <TimeFields labels={texts} value={time} onChange={setTime} />
      </Section>
      <Section title={texts.untilLabel}>
        <UntilHourChoice hours={hours} chosen={until} onChoose={setUntil} />
      </Section>
      <Section title={texts.visibilityLabel}>
        <VisibilityChoice
          label={texts.visibilityLabel}
          visibility={visibility}
          onChange={setVisibility}
        />
      </Section>
      <Text style={styles.text}>{texts.explanation}</Text>
      <Text style={styles.small}>{texts.approximate}</Text>
      <LiveMessage {...message} />
      <Button primary label={texts.save} busy={isBusy} onPress={() => run(save)} />
      {initial && <Button label={texts.remove} busy={isBusy} onPress={() => run(remove)} />}
    </>
  );
}
