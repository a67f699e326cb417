import { StyleSheet } from 'react-native';
import { Text } from '@/device/text';
import { clampCodePoints, clampUnits, codePointLength } from '../encoding/codePoints';
import { messageField } from './fieldStyles';
import { TextInput } from './TextInput';
import { useThemedStyles } from './ThemeProvider';
import { smallText } from './textStyles';
import type { Theme } from './theme';

interface MessageFieldProps {
  /** Told by screen readers. */
  label: string;
  hint?: string;
  value: string;
  onChange: (value: string) => void;
  /** The most characters that it takes; the rest of a pasted text is cut off. */
  max: number;
  /** Counts as `length` does, not whole characters: for limits that the server counts so. */
  inUnits?: boolean;
  counter: (used: number, max: number) => string;
  editable?: boolean;
}

/** Room for a message to others. The keyboard keeps none of it and suggests nothing. */
export function MessageField({
  label,
  hint,
  value,
  onChange,
  max,
  inUnits = false,
  counter,
  editable = true,
}: MessageFieldProps) {
  const styles = useThemedStyles(makeStyles);
  const clamp = inUnits ? clampUnits : clampCodePoints;
  return (
    <>
      <TextInput
        style={styles.input}
        multiline
        editable={editable}
        value={value}
        onChangeText={(text) => onChange(clamp(text, max))}
        accessibilityLabel={label}
        accessibilityHint={hint}
        autoComplete="off"
        autoCorrect={false}
        importantForAutofill="no"
        spellCheck={false}
      />
      <Text style={styles.small}>
        {counter(inUnits ? value.length : codePointLength(value), max)}
      </Text>
    </>
  );
}

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({ input: messageField(colors, fonts), small: smallText(colors, fonts) });
