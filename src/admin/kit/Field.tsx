/*
 * Renders a labelled text input that keeps no text of its own: what is typed is cut to `max`,
 * handed to the caller and shown once it returns as `value`. Label and hint are drawn as text
 * hidden from screen readers, because the input itself carries both for them. Errors are joined
 * into one announced message and also mark the border.
 */
import { type KeyboardTypeOptions, View } from 'react-native';
import { Text } from '@/device/text';
import { clampUnits } from '@/frame/encoding/codePoints';
import { hiddenFromScreenReader } from '@/frame/kit/hiddenFromScreenReader';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { TextInput } from '@/frame/kit/TextInput';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { typedByHand } from '@/frame/kit/typedByHand';
import { pl } from '@/text/pl';
import { makePanelStyles } from './panelStyles';

interface FieldProps {
  label: string;
  value: string;
  /**
   * Gets the text already cut to `max`. The cut happens only on typing, so a longer `value` set by
   * the caller is shown whole.
   */
  onChange: (value: string) => void;
  errors?: readonly string[];
  hint?: string;
  /** The most characters that the server takes. */
  max?: number;
  /**
   * Together with `max` this also shows the counter: "abc" with a `max` of 500 gives it 3 and 500.
   * A single line is cut without one.
   */
  multiline?: boolean;
  keyboard?: KeyboardTypeOptions;
  /** Not to be remembered or corrected by the keyboard; it stays readable. */
  secret?: boolean;
  /** False while a save runs: what is typed then would be lost. */
  editable?: boolean;
}

export function Field({
  label,
  value,
  onChange,
  errors = [],
  hint,
  max,
  multiline = false,
  keyboard,
  secret = false,
  editable = true,
}: FieldProps) {
  const styles = useThemedStyles(makePanelStyles);
  return (
    <View style={styles.field}>
      <Text {...hiddenFromScreenReader} style={styles.label}>
        {label}
      </Text>
      {hint && (
        <Text {...hiddenFromScreenReader} style={styles.small}>
          {hint}
        </Text>
      )}
      <TextInput
        {...(secret && typedByHand)}
        accessibilityLabel={label}
        accessibilityHint={hint}
        aria-disabled={!editable}
        editable={editable}
        keyboardType={keyboard}
        multiline={multiline}
        value={value}
        onChangeText={(text) => onChange(max === undefined ? text : clampUnits(text, max))}
        style={[
          multiline ? styles.multiline : styles.input,
          errors.length > 0 && styles.inputError,
        ]}
      />
      {max !== undefined && multiline && (
        <Text style={styles.small}>{pl.meetingPanel.common.counter(value.length, max)}</Text>
      )}
      <LiveMessage assertive text={errors.join(' ')} />
    </View>
  );
}
