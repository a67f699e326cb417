/*
 * The settings of the day counter: the card as others see it on top, when the counter is enabled,
 * and the form under it. A save goes through saveDayCounter, then the stored counter is read
 * again, and at last the outcome is put into words. The form starts from the stored value and is
 * mounted anew when that value changes.
 */
import { useEffect, useRef } from 'react';
import type { ScrollView } from 'react-native';
import { Text } from '@/device/text';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { Button } from '@/frame/kit/Button';
import { FormScreen } from '@/frame/kit/FormScreen';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { success } from '@/frame/kit/message';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { useAction } from '@/frame/kit/useAction';
import { WarningCard } from '@/frame/kit/WarningCard';
import { usePrivateScreen } from '@/frame/privacy/usePrivateScreen';
import { type DayCounterInput, MAX_LABEL_LENGTH } from '@/reminders/records/dayCounter';
import { useReminders } from '@/reminders/useReminders';
import { getRemindersEngine } from '@/services';
import { pl } from '@/text/pl';
import { CounterForm } from './CounterForm';
import { DayCounterCard } from './DayCounterCard';
import type { DayCounterFailure } from './DayCounterService';
import { saveDayCounter } from './saveDayCounter';
import { useDayCounter } from './useDayCounter';

const texts = pl.daycounter;

export function DayCounterSettingsScreen() {
  usePrivateScreen();
  const styles = useThemedStyles(makeFormStyles);
  const { value: stored, hasFailed, reload } = useDayCounter();
  const isClearing = useReminders().snapshot?.clearing ?? false;
  const { isBusy, message, say, run } = useAction();
  const page = useRef<ScrollView>(null);
  // The counter that comes into view on top pushes the message out of it.
  useEffect(() => {
    // A message that is cleared scrolls nothing.
    if (message) page.current?.scrollToEnd();
  }, [message]);
  // Stands after the other hooks, which have to run in the same order at each render.
  if (!useModuleAvailable('daycounter')) return null;

  const save = async (counter: DayCounterInput) => {
    const outcome = await saveDayCounter(counter);
    // Read again after a refusal too, and before the message, so that the text comes once the
    // screen has had its new data.
    await reload();
    // A counter can be saved while the reminders failed to reconcile; that gets the repair text in
    // place of the success.
    if (!outcome.ok) say(errorText(outcome.reason));
    else say(outcome.systemOk ? success(texts.saved) : texts.anniversary.repair);
  };

  // The form's key joins the stored counter and the clear generation. A save that changes the
  // counter, or a clear, therefore mounts a new form, and what was typed in the old one is gone. A
  // refused save leaves the key as it was, and the typed text with it.
  return (
    <FormScreen ref={page}>
      <Text style={styles.text}>{texts.intro}</Text>
      {hasFailed && (
        <WarningCard text={texts.loadFailed}>
          <Button label={texts.retry} onPress={reload} />
        </WarningCard>
      )}
      {stored?.enabled && <DayCounterCard state={stored} />}
      {stored && (
        <CounterForm
          key={`${JSON.stringify(stored)} ${getRemindersEngine().clearGeneration}`}
          stored={stored}
          isBusy={isBusy}
          isClearing={isClearing}
          onSave={(counter) => run(() => save(counter))}
        />
      )}
      <LiveMessage {...message} />
    </FormScreen>
  );
}

function errorText(reason: DayCounterFailure): string {
  // This text is a function that takes the limit; the others are plain strings.
  if (reason === 'label-too-long') return texts.errors[reason](MAX_LABEL_LENGTH);
  return texts.errors[reason];
}
