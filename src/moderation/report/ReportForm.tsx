/*
 * Collects a reason and an optional message and sends them as a report about the given target.
 * ReportForm holds the reason and the message, while useReport holds the progress of sending;
 * ReasonChoice and MessageField only show values and hand changes back. Once the report is sent,
 * ReportSent takes the place of the whole form.
 */
import { useRouter } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { clampCodePoints, codePointLength } from '@/frame/encoding/codePoints';
import { Button } from '@/frame/kit/Button';
import { messageField } from '@/frame/kit/fieldStyles';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { Section } from '@/frame/kit/Section';
import { TextButton } from '@/frame/kit/TextButton';
import { TextInput } from '@/frame/kit/TextInput';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { spacing, type Theme } from '@/frame/kit/theme';
import { useTypedTextGuard } from '@/frame/kit/useTypedTextGuard';
import { pl } from '@/text/pl';
import { ModerationError } from '../ModerationError';
import { MESSAGE_MAX, REASONS, type Reason } from '../vocabulary';
import { ReportSent } from './ReportSent';
import type { ReportTarget } from './reportLinks';
import { useReport } from './useReport';

const texts = pl.moderation.report;

export function ReportForm({ target }: { target: ReportTarget }) {
  const styles = useThemedStyles(makeFormStyles);
  const [reason, setReason] = useState<Reason | null>(null);
  const [message, setMessage] = useState('');
  /** How often it was sent without one: each time the refusal comes into view anew. */
  const [lackedReason, setLackedReason] = useState(0);
  const { isBusy, isDone, failure, canSend, send } = useReport(target);
  // Any typed character counts, even a space, until the report is sent; after that there is
  // nothing left to lose.
  useTypedTextGuard(message !== '' && !isDone, isBusy);
  // This return has to stay below the hooks, since the form renders again with isDone true and
  // React must meet the same hooks as before.
  if (isDone) return <ReportSent personId={target.kind === 'person' ? target.personId : null} />;

  const subject = target.kind === 'content' ? target.content : target.subject;
  const choose = (chosen: Reason) => {
    setReason(chosen);
    // Back at 0 the refusal goes away, as a reason is now chosen.
    setLackedReason(0);
  };
  // Two presses without a reason take lackedReason from 0 to 1 to 2. It is also the key of the
  // LiveMessage, so the second press mounts a new one although the text is the same. Nothing is
  // sent in either case.
  const submit = () => (reason ? send(reason, message) : setLackedReason(lackedReason + 1));
  // While sending, the busy label wins over the retry label. After a failure that can't be mended
  // by sending again, canSend is false: the button goes and only the error stays, with the reason
  // and message still in place.
  return (
    <>
      <Text style={styles.text}>{texts.intro}</Text>
      <Text style={styles.small}>{`${texts.subjectLabel}: ${texts.subjects[subject]}`}</Text>
      <ReasonChoice reason={reason} onChoose={choose} disabled={isBusy} />
      <LiveMessage key={lackedReason} text={lackedReason > 0 ? texts.reasonRequired : null} />
      <MessageField message={message} onChange={setMessage} editable={!isBusy} />
      <ModerationError reason={failure} />
      {canSend && (
        <Button
          primary
          label={isBusy ? texts.sending : failure ? texts.retry : texts.send}
          busy={isBusy}
          onPress={submit}
        />
      )}
    </>
  );
}

interface ReasonChoiceProps {
  reason: Reason | null;
  onChoose: (reason: Reason) => void;
  disabled: boolean;
}

/**
 * The buttons follow the order of REASONS, and with a null reason none is selected. The link to
 * the safety page appears only while 'thirteenth_step' or 'money' is chosen, and goes when another
 * reason replaces it.
 */
function ReasonChoice({ reason, onChoose, disabled }: ReasonChoiceProps) {
  const router = useRouter();
  return (
    <Section title={texts.reasonHeading}>
      <View role="radiogroup" accessibilityLabel={texts.reasonHeading} style={layout.reasons}>
        {REASONS.map((key) => (
          <Button
            key={key}
            role="radio"
            label={texts.reasons[key]}
            selected={key === reason}
            primary={key === reason}
            disabled={disabled}
            onPress={() => onChoose(key)}
          />
        ))}
      </View>
      {(reason === 'thirteenth_step' || reason === 'money') && (
        <TextButton
          role="link"
          label={pl.safety.howToReact}
          onPress={() => router.push('/safety')}
        />
      )}
    </Section>
  );
}

interface MessageFieldProps {
  message: string;
  onChange: (message: string) => void;
  editable: boolean;
}

/**
 * The text is cut before it reaches onChange, so the form's state stays within MESSAGE_MAX.
 * Pasting 1,200 plain letters leaves 1,000, and the counter shows 1,000 of 1,000. Limit and
 * counter both use code points, so they agree on an emoji that takes two UTF-16 units; `maxLength`
 * or `length` would count it twice.
 */
function MessageField({ message, onChange, editable }: MessageFieldProps) {
  const styles = useThemedStyles(makeFormStyles);
  const { input } = useThemedStyles(makeInputStyles);
  return (
    <Section title={texts.messageLabel}>
      <TextInput
        style={input}
        multiline
        editable={editable}
        value={message}
        onChangeText={(text) => onChange(clampCodePoints(text, MESSAGE_MAX))}
        accessibilityLabel={texts.messageLabel}
        accessibilityHint={texts.messageHint}
        autoComplete="off"
        autoCorrect={false}
        importantForAutofill="no"
        spellCheck={false}
      />
      <Text style={styles.small}>{texts.messageHint}</Text>
      <Text style={styles.small}>{texts.counter(codePointLength(message), MESSAGE_MAX)}</Text>
    </Section>
  );
}

/**
 * Kept apart from `layout` because it depends on the theme's colors and fonts and goes through
 * useThemedStyles.
 */
const makeInputStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({ input: messageField(colors, fonts) });

const layout = StyleSheet.create({ reasons: { gap: spacing.sm } });
