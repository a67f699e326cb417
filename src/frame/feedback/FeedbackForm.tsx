/*
 * Lets the user pick a category, write a message and send both, with technical details if they
 * agree. `phase` drives what is shown: the form, the form while sending, the thanks, or the form
 * with a failure above its button. Input problems are kept apart in `missing` and stop a message
 * before it reaches the api. Category and message outlive a failure, so that sending again needs
 * no retyping.
 */
import { useRouter } from 'expo-router';
import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Text, TextInput } from '@/device/text';
import { pl } from '@/text/pl';
import { clampCodePoints, codePointLength } from '../encoding/codePoints';
import { Button } from '../kit/Button';
import { Chip } from '../kit/Chip';
import { messageField } from '../kit/fieldStyles';
import { LiveMessage } from '../kit/LiveMessage';
import { SwitchRow } from '../kit/SwitchRow';
import { useThemedStyles } from '../kit/ThemeProvider';
import { bodyText, smallText } from '../kit/textStyles';
import { fontSizes, radius, spacing, type Theme } from '../kit/theme';
import type { FeedbackApi, FeedbackFailure } from './feedbackApi';
import {
  FEEDBACK_CATEGORIES,
  type FeedbackCategory,
  feedbackWaitHint,
  MESSAGE_MAX,
  validateFeedback,
} from './feedbackRules';
import { describeTechInfo, getTechInfo } from './techInfo';

/**
 * The three plain steps are strings and a failure is an object, so `typeof` is enough to tell them
 * apart.
 */
type Phase = 'form' | 'sending' | 'done' | FeedbackFailure;

export function FeedbackForm({ api }: { api: FeedbackApi }) {
  const router = useRouter();
  const styles = useThemedStyles(makeStyles);
  const [phase, setPhase] = useState<Phase>('form');
  const [category, setCategory] = useState<FeedbackCategory | null>(null);
  const [message, setMessage] = useState('');
  const [attachTech, setAttachTech] = useState(true);
  // Passed as a function, so it runs once, at the first render; the details described on screen
  // are the very ones that get sent.
  const [tech] = useState(getTechInfo);
  const [missing, setMissing] = useState<ReturnType<typeof validateFeedback>>(null);
  // A ref, because a new `phase` shows only after the next render: a second tap before that would
  // still see the old one and send twice.
  const inFlight = useRef(false);

  const send = async () => {
    if (inFlight.current) return;
    const problem = validateFeedback(category, message);
    // Also clears an earlier hint when the input is now complete.
    setMissing(problem);
    // The test of `category` also narrows its type, as `submit` is given one that is not null.
    if (problem || !category) return;
    inFlight.current = true;
    setPhase('sending');
    const result = await api.submit(category, message, attachTech ? tech : null);
    // A result that isn't 'accepted' becomes the phase itself, with its kind and any waiting time
    // for `failureText`.
    setPhase(result.kind === 'accepted' ? 'done' : result);
    inFlight.current = false;
  };

  // Needed because the form stays mounted behind the thanks and would come back with the old text.
  // The choice about technical details is kept.
  const startAnother = () => {
    setCategory(null);
    setMessage('');
    setMissing(null);
    setPhase('form');
  };

  if (phase === 'done') {
    return (
      <ScrollView style={styles.screen} contentContainerStyle={styles.content}>
        <View role="alert">
          <LiveMessage kind="success" text={pl.feedback.thanks} />
        </View>
        <Button primary label={pl.feedback.another} onPress={startAnother} />
        <Button label={pl.feedback.back} onPress={() => router.back()} />
      </ScrollView>
    );
  }

  // Stays set while the user edits; only the next valid send replaces it.
  const failure = typeof phase === 'object' ? phase : null;
  return (
    <ScrollView
      style={styles.screen}
      contentContainerStyle={styles.content}
      keyboardShouldPersistTaps="handled"
    >
      <Text style={styles.text}>{pl.feedback.intro}</Text>
      <View style={styles.notice}>
        <Text style={styles.noticeText}>{pl.feedback.anonymous}</Text>
      </View>
      <Text accessibilityRole="header" style={styles.heading}>
        {pl.feedback.categoryHeading}
      </Text>
      <View style={styles.chips}>
        {FEEDBACK_CATEGORIES.map((key) => (
          <Chip
            key={key}
            label={pl.feedback.categories[key]}
            selected={key === category}
            onPress={() => {
              // Tapping the selected chip again keeps it selected: there is no way back to no
              // category.
              setCategory(key);
              setMissing(null);
            }}
          />
        ))}
      </View>
      <LiveMessage text={missing === 'category' ? pl.feedback.categoryRequired : null} />
      <Text accessibilityRole="header" style={styles.heading}>
        {pl.feedback.messageLabel}
      </Text>
      <TextInput
        style={styles.input}
        multiline
        value={message}
        onChangeText={(text) => {
          // Cuts by code points, the same measure as the counter below, so an emoji made of two
          // units uses up one place and is never split.
          setMessage(clampCodePoints(text, MESSAGE_MAX));
          setMissing(null);
        }}
        accessibilityLabel={pl.feedback.messageLabel}
        accessibilityHint={pl.feedback.messageHint}
        autoComplete="off"
        autoCorrect={false}
        importantForAutofill="no"
        spellCheck={false}
      />
      <Text style={styles.small}>{pl.feedback.counter(codePointLength(message), MESSAGE_MAX)}</Text>
      <LiveMessage text={missing === 'message' ? pl.feedback.messageRequired : null} />
      <SwitchRow label={pl.feedback.techToggle} value={attachTech} onValueChange={setAttachTech} />
      <Text style={styles.small}>
        {attachTech ? pl.feedback.techWillSend(describeTechInfo(tech)) : pl.feedback.techOff}
      </Text>
      <LiveMessage text={failure && failureText(failure)} />
      <Button primary label={buttonLabel(phase)} disabled={phase === 'sending'} onPress={send} />
    </ScrollView>
  );
}

/**
 * Limits that pass with time get a hint about the wait after their text. The kinds that reach
 * `default` are looked up by name, so a new kind needs a text under the same key in `pl.feedback`
 * or a case of its own here.
 */
function failureText(failure: FeedbackFailure): string {
  switch (failure.kind) {
    case 'rate-limited':
      return pl.feedback.rateLimited + feedbackWaitHint(failure.retryAfterSeconds);
    case 'busy':
      return pl.feedback.busy + feedbackWaitHint(failure.retryAfterSeconds);
    case 'unavailable':
      return pl.feedback.disabled;
    default:
      return pl.feedback[failure.kind];
  }
}

function buttonLabel(phase: Phase): string {
  if (phase === 'sending') return pl.feedback.sending;
  // Only a network failure or a general error turns the label into "retry"; after the other
  // failures the button keeps its usual label, though it can still be pressed.
  const mayHelpToRepeat =
    typeof phase === 'object' && (phase.kind === 'network' || phase.kind === 'error');
  return mayHelpToRepeat ? pl.feedback.retry : pl.feedback.send;
}

/**
 * Takes the theme as its argument, so colours and fonts come from the theme in use and not from
 * fixed values.
 */
const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: colors.bg },
    content: { padding: spacing.lg, paddingBottom: spacing.xl, gap: spacing.md },
    heading: { ...fonts.semibold, fontSize: fontSizes.title, color: colors.text },
    text: bodyText(colors, fonts),
    small: smallText(colors, fonts),
    notice: {
      padding: spacing.lg,
      borderRadius: radius.card,
      backgroundColor: colors.warningBackground,
    },
    noticeText: {
      ...bodyText(colors, fonts),
      color: colors.warning,
    },
    chips: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
    input: messageField(colors, fonts),
  });
