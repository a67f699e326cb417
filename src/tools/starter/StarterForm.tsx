/*
 * Runs the starter set from first look to result. It builds the form from the stored set, passes
 * edits down to the item cards and back, and submits the found set together with the form. Once
 * there is an outcome, the summary takes the place of the form, while the state stays here so that
 * a retry can send the same values again. Skipping stores the dismissal and goes home.
 */
import { useNavigation, useRouter } from 'expo-router';
import { useState } from 'react';
import { Text } from '@/device/text';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { Button } from '@/frame/kit/Button';
import { FormScreen } from '@/frame/kit/FormScreen';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { useAction } from '@/frame/kit/useAction';
import { errorText } from '@/reminders/errorText';
import { getRemindersEngine } from '@/services';
import { pl } from '@/text/pl';
import { DailyItem } from './DailyItem';
import { MeetingsItem } from './MeetingsItem';
import { StartcallItem } from './StartcallItem';
import { StarterSummary } from './StarterSummary';
import {
  hasInvalidTime,
  initialForm,
  type StarterFormValues,
  type StarterItem,
  type StoredSet,
} from './starterForm';
import { type StarterOutcome, submitStarter } from './submitStarter';

const texts = pl.starter;

interface StarterFormProps {
  /** What the phone held when the screen opened; later readings leave the form as it is. */
  found: StoredSet;
  /**
   * Decides both which cards are drawn and which items are checked and submitted.
   */
  visible: readonly StarterItem[];
}

export function StarterForm({ found: stored, visible }: StarterFormProps) {
  const navigation = useNavigation();
  const router = useRouter();
  const styles = useThemedStyles(makeFormStyles);
  const hasCallsGoal = useModuleAvailable('calls');
  // Keeps the first reading for the life of the screen. The changes are worked out against it, so
  // a newer reading must not slip in under a form that was filled from the old one.
  const [found] = useState(stored);
  const [form, setForm] = useState(() => initialForm(found));
  const [outcome, setOutcome] = useState<StarterOutcome | null>(null);
  const { isBusy, message, say, run } = useAction();

  const change = (values: Partial<StarterFormValues>) => setForm({ ...form, ...values });
  const goHome = () => router.dismissTo('/');

  const submit = () =>
    run(async () => {
      // Stops before anything is sent; the outcome stays null, so the form remains on screen with
      // the message.
      if (hasInvalidTime(form, visible)) return say(errorText('time-invalid'));
      setOutcome(await submitStarter({ found, form, visible, hasCallsGoal }));
    });

  const skip = () =>
    run(async () => {
      // A failure that comes without a reason is worded as 'error'.
      const { saved, reason = 'error' } = await getRemindersEngine().dismissStarter();
      if (!saved) return say(errorText(reason));
      // The member may have gone on by hand already.
      if (navigation.isFocused()) goHome();
    });

  // Also true after a refusal, so the summary has to offer the retry.
  if (outcome) {
    return (
      <StarterSummary
        outcome={outcome}
        visible={visible}
        isBusy={isBusy}
        onRetry={submit}
        onDone={goHome}
      />
    );
  }
  return (
    <FormScreen>
      <Text style={styles.text}>{texts.intro}</Text>
      {visible.map((item) => {
        switch (item) {
          case 'startcall':
            return (
              <StartcallItem
                key={item}
                found={found}
                value={form.startcall}
                onChange={(startcall) => change({ startcall })}
              />
            );
          case 'meetings':
            return (
              <MeetingsItem
                key={item}
                value={form.meetings}
                onChange={(meetings) => change({ meetings })}
              />
            );
          // Reading and gratitude have the same shape and share one card; the item's name doubles
          // as its key in the form.
          default:
            return (
              <DailyItem
                key={item}
                item={item}
                value={form[item]}
                onChange={(value) => change({ [item]: value })}
              />
            );
        }
      })}
      <Text style={styles.small}>{texts.discretion}</Text>
      <LiveMessage {...message} />
      <Button primary label={texts.enable} busy={isBusy} onPress={submit} />
      <Button label={texts.skip} busy={isBusy} onPress={skip} />
    </FormScreen>
  );
}
