/*
 * Lets the member switch the calls goal on or off and choose its size, and below that shows the
 * reminder to call somebody wherever reminders are available. Each change goes to the calls
 * service with only the field that was touched, so the switch never sends a goal and the choice
 * never sends the switch. The reminder is only read here; its button leads to another screen.
 */
import { useRouter } from 'expo-router';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { Section } from '@/frame/kit/Section';
import { SwitchRow } from '@/frame/kit/SwitchRow';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import type { ReminderDef } from '@/reminders/records/reminderDef';
import { formatTime } from '@/reminders/scheduleTexts';
import { useRemindersAvailable } from '@/reminders/useRemindersAvailable';
import { getCallsService } from '@/services';
import { pl } from '@/text/pl';
import { ChipChoice } from '../ChipChoice';
import { useStarterRead } from '../starter/useStarterRead';
import { type CallsView, GOAL_OPTIONS } from './callsState';
import { useCallsAction } from './useCallsAction';

const texts = pl.calls.settings;

export function CallsSettings({ view: { enabled, goal } }: { view: CallsView }) {
  // The switch goes through run and is disabled while a save is under way; the goal goes through
  // runEach, so a quick second choice is still sent.
  const { isBusy, message, run, runEach } = useCallsAction();
  const service = getCallsService();
  return (
    <Section title={texts.title}>
      <SwitchRow
        label={texts.show}
        value={enabled}
        disabled={isBusy}
        onValueChange={(shown) => run(() => service.setGoal({ enabled: shown }))}
      />
      <ChipChoice
        label={texts.goal}
        options={GOAL_OPTIONS}
        value={goal}
        onChoose={(chosen) => runEach(() => service.setGoal({ goal: chosen }))}
        textOf={texts.goalOption}
        spokenOf={texts.goalA11y}
      />
      <LiveMessage {...message} />
      {useRemindersAvailable() && <StartcallReminder />}
    </Section>
  );
}

function StartcallReminder() {
  const router = useRouter();
  const styles = useThemedStyles(makeFormStyles);
  const { value: stored, hasFailed } = useStarterRead();
  // "Add" may only be offered after a read that found no reminder. While the read is pending or
  // has failed, nothing is shown, since a reminder might exist.
  if (!stored || hasFailed) return null;
  const { startcall } = stored;
  const { edit, add } = pl.calls.reminder;
  return (
    <>
      {startcall && <Text style={styles.text}>{whenItRings(startcall)}</Text>}
      <Button label={startcall ? edit : add} onPress={() => router.push('/start')} />
    </>
  );
}

function whenItRings({ enabled, days, hour, minute }: ReminderDef): string {
  const { daily, days: onDays, off } = pl.calls.reminder;
  if (!enabled) return off;
  // Both texts take the time alone, so a reminder on chosen days tells when it rings but not on
  // which days.
  return (days === 'daily' ? daily : onDays)(formatTime(hour, minute));
}
