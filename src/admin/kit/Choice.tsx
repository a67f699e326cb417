import { View } from 'react-native';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { hiddenFromScreenReader } from '@/frame/kit/hiddenFromScreenReader';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { makePanelStyles } from './panelStyles';

interface ChoiceProps<Value> {
  label: string;
  options: readonly { value: Value; label: string }[];
  value: Value;
  onChange: (value: Value) => void;
  errors?: readonly string[];
  disabled?: boolean;
}

/** One of a few answers, all in view. */
export function Choice<Value extends string | number | boolean | null>({
  label,
  options,
  value,
  onChange,
  errors = [],
  disabled = false,
}: ChoiceProps<Value>) {
  const styles = useThemedStyles(makePanelStyles);
  return (
    <View style={styles.field}>
      <Text {...hiddenFromScreenReader} style={styles.label}>
        {label}
      </Text>
      <View role="radiogroup" accessibilityLabel={label} style={styles.choices}>
        {options.map((option) => (
          <Button
            key={String(option.value)}
            role="radio"
            label={option.label}
            accessibilityLabel={`${label}: ${option.label}`}
            selected={option.value === value}
            primary={option.value === value}
            disabled={disabled}
            onPress={() => onChange(option.value)}
          />
        ))}
      </View>
      <LiveMessage text={errors.join(' ')} />
    </View>
  );
}
