import { StyleSheet, View } from 'react-native';
import { Chip } from '@/frame/kit/Chip';
import { spacing } from '@/frame/kit/theme';

interface NumberChoiceProps {
  label: string;
  /** For those who'd rather not say; left out where a number is needed. */
  none?: string;
  most: number;
  /** How a screen reader tells a number. */
  spoken: (number: number) => string;
  value: number | null;
  onChange: (value: number | null) => void;
}

/** A choice from 1 up. */
export function NumberChoice({ label, none, most, spoken, value, onChange }: NumberChoiceProps) {
  const numbers = Array.from({ length: most }, (_, place) => place + 1);
  return (
    <View role="radiogroup" aria-label={label} style={styles.choice}>
      {none && (
        <Chip role="radio" label={none} selected={value === null} onPress={() => onChange(null)} />
      )}
      {numbers.map((number) => (
        <Chip
          key={number}
          role="radio"
          label={String(number)}
          accessibilityLabel={spoken(number)}
          selected={value === number}
          onPress={() => onChange(number)}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  choice: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
});
