/*
 * Lets a person report wrong data about one meeting: a reason is picked, a message may be added,
 * and the form gives way to thanks once the server accepts. Pressing the button first runs the
 * local rules, and only a report that passes them reaches the `api`. What the rules find missing
 * is shown beside the field concerned, while a refusal by the server appears above the button.
 * After a failure the chosen reason and the typed text stay, so the same report can be sent again.
 */
import { useRouter } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { Chip } from '@/frame/kit/Chip';
import { FormScreen } from '@/frame/kit/FormScreen';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { MessageField } from '@/frame/kit/MessageField';
import { Section } from '@/frame/kit/Section';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { spacing } from '@/frame/kit/theme';
import { useAction } from '@/frame/kit/useAction';
import { useTypedTextGuard } from '@/frame/kit/useTypedTextGuard';
import { WarningCard } from '@/frame/kit/WarningCard';
import { waitHint } from '@/frame/time/waitHint';
import { pl } from '@/text/pl';
import type { MeetingReport, ReportApi, ReportFailure } from './reportApi';
import { MESSAGE_MAX, REPORT_REASONS, type ReportReason, validateReport } from './reportRules';

const texts = pl.meetings.report;

interface ReportFormProps extends Pick<MeetingReport, 'groupId' | 'slotId'> {
  api: ReportApi;
}

export function ReportForm({ api, groupId, slotId }: ReportFormProps) {
  const styles = useThemedStyles(makeFormStyles);
  const { isBusy, message: failure, say, run } = useAction();
  const [isSent, setSent] = useState(false);
  const [mayHelpToRepeat, setMayHelpToRepeat] = useState(false);
  const [reason, setReason] = useState<ReportReason | null>(null);
  const [message, setMessage] = useState('');
  /** With each, the same refusal comes into view anew. */
  const [attempts, setAttempts] = useState(0);
  const [missing, setMissing] = useState<ReturnType<typeof validateReport>>(null);
  // Only an unsent message counts as typed text; a chosen reason alone does not. Even a message of
  // spaces counts, as it is not trimmed here.
  useTypedTextGuard(message !== '' && !isSent, isBusy);

  const send = () => {
    const problem = validateReport(reason, message);
    setMissing(problem);
    // The count grows with each press, also when nothing is missing. As the `key` of both field
    // messages it makes React mount them afresh.
    setAttempts((count) => count + 1);
    // At run time a null reason has already been caught by `validateReport`. The second test is
    // there for the type, since `submit` takes no null.
    if (problem || !reason) return;
    run(async () => {
      const result = await api.submit({ groupId, slotId, reason, message });
      if (result.kind === 'accepted') return setSent(true);
      // Sending again at once is no use after a rate limit or for a group that was not found, so
      // the button keeps its usual label then. After `invalid`, `error` or `network` it offers a
      // retry.
      setMayHelpToRepeat(result.kind !== 'rate-limited' && result.kind !== 'not-found');
      say(failureText(result));
    });
  };

  if (isSent) return <Thanks />;
  const repeatOrSend = failure && mayHelpToRepeat ? texts.retry : texts.send;
  return (
    <FormScreen>
      <Text style={styles.text}>{texts.intro}</Text>
      <WarningCard text={texts.anonymous} />
      <Section title={texts.reasonHeading}>
        <View style={layout.chips}>
          {REPORT_REASONS.map((key) => (
            <Chip
              key={key}
              label={texts.reasons[key]}
              selected={key === reason}
              onPress={() => {
                setReason(key);
                // The reason also decides whether a message is needed: with "abc" typed, `other`
                // is refused but `moved` passes. So a new choice clears either complaint, and the
                // next press judges again.
                setMissing(null);
              }}
            />
          ))}
        </View>
        <LiveMessage key={attempts} text={missing === 'reason' ? texts.reasonRequired : null} />
      </Section>
      <Section title={reason === 'other' ? texts.messageLabelRequired : texts.messageLabel}>
        <MessageField
          label={texts.messageLabel}
          hint={texts.messageHint}
          editable={!isBusy}
          value={message}
          onChange={(text) => {
            setMessage(text);
            setMissing(null);
          }}
          max={MESSAGE_MAX}
          counter={texts.counter}
        />
        <LiveMessage key={attempts} text={missing === 'message' ? texts.messageRequired : null} />
      </Section>
      <LiveMessage {...failure} />
      <Button
        primary
        label={isBusy ? texts.sending : repeatOrSend}
        disabled={isBusy}
        onPress={send}
      />
    </FormScreen>
  );
}

/**
 * Takes the place of the whole form, so an accepted report cannot be sent a second time from it.
 */
function Thanks() {
  const router = useRouter();
  return (
    <FormScreen>
      <View role="alert">
        <LiveMessage kind="success" text={texts.thanks} />
      </View>
      <Button primary label={texts.back} onPress={() => router.back()} />
    </FormScreen>
  );
}

function failureText(failure: ReportFailure): string {
  switch (failure.kind) {
    case 'rate-limited':
      return texts.rateLimited + waitHint(failure.retryAfterSeconds, texts);
    case 'not-found':
      return texts.notFound;
    default:
      // The remaining kinds, `invalid`, `error` and `network`, serve as keys into the texts, so a
      // new kind needs a text of the same name or a case of its own.
      return texts[failure.kind];
  }
}

const layout = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
});
