import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { makeFormStyles } from './formStyles';
import { asPress } from './reveal';
import { TextInput } from './TextInput';
import { typedByHand } from './typedByHand';

export const PIN_MIN_LENGTH = 4;
const PIN_MAX_LENGTH = 6;

interface PinInputProps {
  /** Told by screen readers; the field itself doesn't show it. */
  label: string;
  value: string;
  onChange: (digits: string) => void;
  editable?: boolean;
  autoFocus?: boolean;
  onSubmit?: () => void;
}

export function PinInput({
  label,
  value,
  onChange,
  editable = true,
  autoFocus = false,
  onSubmit,
}: PinInputProps) {
  const styles = useThemedStyles(makeFormStyles);
  return (
    <TextInput
      {...typedByHand}
      accessibilityLabel={label}
      aria-disabled={!editable}
      style={styles.codeInput}
      value={value}
      // No maximum length: it would cut a pasted PIN with blanks before they are removed.
      onChangeText={(text) => onChange(text.replace(/[^0-9]/g, '').slice(0, PIN_MAX_LENGTH))}
      editable={editable}
      autoFocus={autoFocus}
      onSubmitEditing={asPress(onSubmit)}
      keyboardType="number-pad"
      secureTextEntry
    />
  );
}
