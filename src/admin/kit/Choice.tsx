/*
 * Renders a labelled radio group whose selection belongs to the caller: a press only reports the
 * option's value, and the mark moves when the new `value` comes back in. The same answer props
 * feed either list rows or buttons side by side.
 */
import { View } from 'react-native';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { hiddenFromScreenReader } from '@/frame/kit/hiddenFromScreenReader';
import { ListCard } from '@/frame/kit/ListCard';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { RadioRow } from '@/frame/kit/RadioRow';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { makePanelStyles } from './panelStyles';

interface ChoiceProps<Value> {
  label: string;
  options: readonly { value: Value; label: string }[];
  value: Value;
  onChange: (value: Value) => void;
  errors?: readonly string[];
  disabled?: boolean;
  /** One below the other, for long or many answers. */
  asRows?: boolean;
}

/** One of a few answers, all in view. */
export function Choice<Value extends string | number | boolean | null>({
  label,
  options,
  value,
  onChange,
  errors = [],
  disabled = false,
  asRows = false,
}: ChoiceProps<Value>) {
  const styles = useThemedStyles(makePanelStyles);
  const answers = options.map((option) => {
    // Strict equality, so null and false can be answers of their own. A `value` that matches no
    // option leaves all of them unmarked.
    const isChosen = option.value === value;
    const answer = {
      label: option.label,
      accessibilityLabel: `${label}: ${option.label}`,
      selected: isChosen,
      disabled,
      onPress: () => onChange(option.value),
    };
    // Values must differ as text too: null and 'null', or 1 and '1', would give the same key.
    const key = String(option.value);
    return asRows ? (
      <RadioRow key={key} {...answer} />
    ) : (
      <Button key={key} role="radio" primary={isChosen} {...answer} />
    );
  });
  return (
    <View style={styles.field}>
      <Text {...hiddenFromScreenReader} style={styles.label}>
        {label}
      </Text>
      <View role="radiogroup" accessibilityLabel={label} style={!asRows && styles.choices}>
        {asRows ? <ListCard>{answers}</ListCard> : answers}
      </View>
      <LiveMessage text={errors.join(' ')} />
    </View>
  );
}
