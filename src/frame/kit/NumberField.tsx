import { StyleSheet, View } from 'react-native';
import { useFontScale } from '@/device/fontScale';
import { lineField } from './fieldStyles';
import { LabelledField } from './LabelledField';
import { TextInput } from './TextInput';
import { useThemedStyles } from './ThemeProvider';
import { spacing, type Theme } from './theme';

interface NumberFieldProps {
  label: string;
  value: string;
  onChange: (text: string) => void;
  maxLength?: number;
  /** Marks a number that can't be right. */
  isWrong?: boolean;
  /** The least width at the usual text size; several fields share a row as long as it lasts. */
  width?: number;
}

/** A short number that the member types. What comes out may still be any text. */
export function NumberField({
  label,
  value,
  onChange,
  maxLength = 2,
  isWrong = false,
  width = 130,
}: NumberFieldProps) {
  const styles = useThemedStyles(makeStyles);
  const fontScale = useFontScale();
  return (
    <View style={{ flexGrow: 1, flexBasis: width * fontScale }}>
      <LabelledField label={label}>
        <TextInput
          value={value}
          onChangeText={onChange}
          accessibilityLabel={label}
          keyboardType="number-pad"
          maxLength={maxLength}
          selectTextOnFocus
          style={[styles.input, isWrong && styles.wrong]}
        />
      </LabelledField>
    </View>
  );
}

/** For the row in which such fields stand. */
export const numberFieldRow = StyleSheet.create({
  // The fields stand level, also under captions of one line and of two.
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', gap: spacing.md },
}).row;

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({ input: lineField(colors, fonts), wrong: { borderColor: colors.danger } });
