/*
 * Draws a labelled text field for the member's words, with the hint and a count of characters
 * below it. The parent holds the text: value comes in and edits go out through onChangeText.
 */
import { StyleSheet } from 'react-native';
import { Text } from '@/device/text';
import { lineField, messageField } from '@/frame/kit/fieldStyles';
import { LabelledField } from '@/frame/kit/LabelledField';
import { TextInput } from '@/frame/kit/TextInput';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { smallText } from '@/frame/kit/textStyles';
import type { Theme } from '@/frame/kit/theme';
import { pl } from '@/text/pl';

interface OwnWordsFieldProps {
  label: string;
  hint: string;
  /**
   * Both limits the input and appears in the count, so the two can't disagree.
   */
  max: number;
  /**
   * Also chooses between the message style and the line style.
   */
  multiline?: boolean;
  value: string;
  /**
   * Reaches the TextInput through the rest spread, not by name.
   */
  onChangeText: (text: string) => void;
}

/** The keyboard neither learns nor corrects what the member writes about somebody. */
export function OwnWordsField({
  label,
  hint,
  max,
  multiline,
  value,
  ...input
}: OwnWordsFieldProps) {
  const styles = useThemedStyles(makeStyles);
  // The count stays together on one line.
  const counter = pl.contacts.counter(value.length, max).replaceAll(' ', '\u00A0');
  return (
    <LabelledField label={label}>
      <TextInput
        {...input}
        value={value}
        multiline={multiline}
        maxLength={max}
        accessibilityLabel={label}
        accessibilityHint={hint}
        autoComplete="off"
        importantForAutofill="no"
        autoCorrect={false}
        spellCheck={false}
        style={multiline ? styles.message : styles.line}
      />
      <Text style={styles.small}>{`${hint} ${counter}`}</Text>
    </LabelledField>
  );
}

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    line: lineField(colors, fonts),
    message: messageField(colors, fonts),
    small: smallText(colors, fonts),
  });
