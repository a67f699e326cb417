/*
 * Collects a category, a message and, unless switched off, some technical details, and submits
 * them through the given api. Each press of the send button first checks the input locally; only a
 * valid remark is submitted, and the result either swaps the form for a view of thanks or leaves a
 * failure text above the button. useAction holds the busy state and that text, while the
 * component's own state holds what was typed, so a failed attempt keeps it for another try.
 */
import { useRouter } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { Chip } from '@/frame/kit/Chip';
import { FormScreen } from '@/frame/kit/FormScreen';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { MessageField } from '@/frame/kit/MessageField';
import { Section } from '@/frame/kit/Section';
import { SwitchRow } from '@/frame/kit/SwitchRow';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { bodyText, smallText } from '@/frame/kit/textStyles';
import { spacing, type Theme } from '@/frame/kit/theme';
import { useAction } from '@/frame/kit/useAction';
import { useTypedTextGuard } from '@/frame/kit/useTypedTextGuard';
import { WarningCard } from '@/frame/kit/WarningCard';
import { waitHint } from '@/frame/time/waitHint';
import { pl } from '@/text/pl';
import type { FeedbackApi, FeedbackFailure } from './feedbackApi';
import {
  FEEDBACK_CATEGORIES,
  type FeedbackCategory,
  MESSAGE_MAX,
  validateFeedback,
} from './feedbackRules';
import { describeTechInfo, getTechInfo } from './techInfo';

export function FeedbackForm({ api }: { api: FeedbackApi }) {
  const router = useRouter();
  const styles = useThemedStyles(makeStyles);
  const { isBusy, message: failure, say, run } = useAction();
  const [isSent, setSent] = useState(false);
  // Taken from the latest failed result: true for 'network' and 'error', where the same remark may
  // get through later. For the other kinds the button keeps its usual label.
  const [mayHelpToRepeat, setMayHelpToRepeat] = useState(false);
  const [category, setCategory] = useState<FeedbackCategory | null>(null);
  const [message, setMessage] = useState('');
  const [attachTech, setAttachTech] = useState(true);
  // The function itself is passed, not its result, so React calls it for the first render only.
  // What the text under the switch describes is thus the very object that is submitted.
  const [tech] = useState(getTechInfo);
  /** With each, the same refusal comes into view anew. */
  const [attempts, setAttempts] = useState(0);
  // Holds one problem at a time, null for none. A change to the category or the message clears it,
  // whichever of the two it was about, and the next press checks both again.
  const [missing, setMissing] = useState<ReturnType<typeof validateFeedback>>(null);
  // The text stays in the state after a successful submit, so a non-empty message alone is not
  // enough: without isSent the guard would still hold on the view of thanks.
  useTypedTextGuard(message !== '' && !isSent, isBusy);

  const send = () => {
    const problem = validateFeedback(category, message);
    setMissing(problem);
    setAttempts((count) => count + 1);
    // A null category is already reported as a problem; the second test is there for the type,
    // since submit takes no null.
    if (problem || !category) return;
    run(async () => {
      // With the switch off, null goes along instead of the details, and the request then carries
      // none of them.
      const result = await api.submit(category, message, attachTech ? tech : null);
      // Leaves before the failure steps below. The message is not emptied here but in
      // startAnother.
      if (result.kind === 'accepted') return setSent(true);
      setMayHelpToRepeat(result.kind === 'network' || result.kind === 'error');
      say(failureText(result));
    });
  };

  // Only what belongs to the sent remark is reset; the choice about technical details is kept for
  // the next one. The hint about missing input needs no reset, as a remark that was sent had
  // passed the check and set it to null.
  const startAnother = () => {
    setCategory(null);
    setMessage('');
    setSent(false);
  };

  if (isSent) {
    return (
      <FormScreen>
        <View role="alert">
          <LiveMessage kind="success" text={pl.feedback.thanks} />
        </View>
        <Button primary label={pl.feedback.another} onPress={startAnother} />
        <Button label={pl.feedback.back} onPress={() => router.back()} />
      </FormScreen>
    );
  }

  // Both conditions are needed, since mayHelpToRepeat keeps its value from an earlier failure even
  // when no failure text stands any more.
  const repeatOrSend = failure && mayHelpToRepeat ? pl.feedback.retry : pl.feedback.send;
  return (
    <FormScreen>
      <Text style={styles.text}>{pl.feedback.intro}</Text>
      <WarningCard text={pl.feedback.anonymous} />
      <Section title={pl.feedback.categoryHeading}>
        <View style={styles.chips}>
          {FEEDBACK_CATEGORIES.map((key) => (
            <Chip
              key={key}
              label={pl.feedback.categories[key]}
              selected={key === category}
              onPress={() => {
                setCategory(key);
                setMissing(null);
              }}
            />
          ))}
        </View>
        <LiveMessage
          key={attempts}
          text={missing === 'category' ? pl.feedback.categoryRequired : null}
        />
      </Section>
      <Section title={pl.feedback.messageLabel}>
        <MessageField
          label={pl.feedback.messageLabel}
          hint={pl.feedback.messageHint}
          // What is typed now would be gone with the thanks for what was sent.
          editable={!isBusy}
          value={message}
          onChange={(text) => {
            setMessage(text);
            setMissing(null);
          }}
          max={MESSAGE_MAX}
          counter={pl.feedback.counter}
        />
        <LiveMessage
          key={attempts}
          text={missing === 'message' ? pl.feedback.messageRequired : null}
        />
      </Section>
      <SwitchRow label={pl.feedback.techToggle} value={attachTech} onValueChange={setAttachTech} />
      <Text style={styles.small}>
        {attachTech ? pl.feedback.techWillSend(describeTechInfo(tech)) : pl.feedback.techOff}
      </Text>
      <LiveMessage {...failure} />
      <Button
        primary
        label={isBusy ? pl.feedback.sending : repeatOrSend}
        busy={isBusy}
        onPress={send}
      />
    </FormScreen>
  );
}

/**
 * Refusals that may carry a waiting time get it appended: 'rate-limited' with 61 seconds ends in "
 * (za około 2 min)", and with null nothing is added.
 */
function failureText(failure: FeedbackFailure): string {
  switch (failure.kind) {
    case 'rate-limited':
      return pl.feedback.rateLimited + waitHint(failure.retryAfterSeconds, pl.feedback);
    case 'busy':
      return pl.feedback.busy + waitHint(failure.retryAfterSeconds, pl.feedback);
    case 'unavailable':
      return pl.feedback.disabled;
    default:
      // Reached by 'invalid', 'error' and 'network', whose texts are stored under the same names.
      // A new kind without its own case needs a text under its name too.
      return pl.feedback[failure.kind];
  }
}

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    text: bodyText(colors, fonts),
    small: smallText(colors, fonts),
    chips: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
  });
