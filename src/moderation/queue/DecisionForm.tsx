/*
 * Lets a moderator choose a decision on a report and write the note that must go with it. The
 * draft belongs to the parent: each edit goes out through onDraftChange and comes back as a prop,
 * while only the complaint about an incomplete form is kept here. Submitting checks the choice
 * first and the note second, and calls onSubmit only when both are in order.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { clampCodePoints, codePointLength } from '@/frame/encoding/codePoints';
import { Button } from '@/frame/kit/Button';
import { messageField } from '@/frame/kit/fieldStyles';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { Section } from '@/frame/kit/Section';
import { TextInput } from '@/frame/kit/TextInput';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { spacing, type Theme } from '@/frame/kit/theme';
import { pl } from '@/text/pl';
import { DECISIONS, type Decision, NOTE_MAX, NOTE_MIN } from '../vocabulary';
import type { DecisionDraft } from './useDecisions';

const texts = pl.moderation.admin;

interface DecisionFormProps {
  draft: DecisionDraft;
  onDraftChange: (draft: DecisionDraft) => void;
  /** Without a phone number there is nothing to ban. */
  canBan: boolean;
  isBusy: boolean;
  /**
   * Gets a decision that is possible at that moment and a trimmed note of at least NOTE_MIN code
   * points.
   */
  onSubmit: (decision: Decision, note: string) => void;
  onCancel: () => void;
}

export function DecisionForm({
  draft,
  onDraftChange,
  canBan,
  isBusy,
  onSubmit,
  onCancel,
}: DecisionFormProps) {
  const styles = useThemedStyles(makeFormStyles);
  // Only a ban can be impossible. Null passes as well, so a draft without a choice stays null.
  const isPossible = (decision: Decision | null) => decision !== 'ban' || canBan;
  // The phone number may have gone since the ban was chosen.
  const chosen = isPossible(draft.decision) ? draft.decision : null;
  const { input } = useThemedStyles(makeInputStyles);
  const [problem, setProblem] = useState<string | null>(null);
  const change = (changed: Partial<DecisionDraft>) => {
    // A complaint about the earlier input goes away with the first edit, and the next submit
    // checks afresh.
    setProblem(null);
    // Merged into the whole draft, so choosing a decision keeps the note and typing keeps the
    // decision.
    onDraftChange({ ...draft, ...changed });
  };
  const submit = () => {
    // Spaces at the ends don't help to reach the minimum: '  abc ' counts as 3. The draft itself
    // keeps them, so the text doesn't jump in the field.
    const note = draft.note.trim();
    // Looks at `chosen` and not at the draft, which may still hold a ban that is no longer
    // possible. Such a draft counts as having no choice.
    if (!chosen) return setProblem(texts.decisionRequired);
    // Counted in code points, the unit in which the field is also cut to NOTE_MAX. An emoji such
    // as 😀 is one here, though its string length is 2.
    if (codePointLength(note) < NOTE_MIN) return setProblem(texts.noteRequired(NOTE_MIN));
    onSubmit(chosen, note);
  };
  return (
    <>
      <Section title={texts.decisionHeading}>
        {DECISIONS.map((decision) => {
          // A ban that can't be made stays in view, disabled, with the reason in place of its
          // effect. The same words go into the screen reader label.
          const description = isPossible(decision) ? texts.effects[decision] : texts.targetUnbound;
          return (
            <View key={decision} style={layout.choice}>
              <Button
                role="radio"
                label={texts.decisions[decision]}
                accessibilityLabel={`${texts.decisions[decision]}. ${description}`}
                selected={decision === chosen}
                primary={decision === chosen}
                disabled={isBusy || !isPossible(decision)}
                onPress={() => change({ decision })}
              />
              <Text style={styles.small}>{description}</Text>
            </View>
          );
        })}
      </Section>
      <Section title={texts.noteLabel}>
        <TextInput
          style={input}
          multiline
          editable={!isBusy}
          value={draft.note}
          onChangeText={(text) => change({ note: clampCodePoints(text, NOTE_MAX) })}
          accessibilityLabel={texts.noteLabel}
          accessibilityHint={texts.noteHint(NOTE_MIN)}
          autoComplete="off"
          importantForAutofill="no"
        />
        <Text style={styles.small}>{texts.noteHint(NOTE_MIN)}</Text>
      </Section>
      <LiveMessage text={problem} />
      <Button primary label={texts.submit} busy={isBusy} onPress={submit} />
      <Button label={texts.cancel} disabled={isBusy} onPress={onCancel} />
    </>
  );
}

const makeInputStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({ input: messageField(colors, fonts) });

/**
 * Needs no colours or fonts from the theme, so it is created once, unlike the input style above.
 */
const layout = StyleSheet.create({ choice: { gap: spacing.xs } });
