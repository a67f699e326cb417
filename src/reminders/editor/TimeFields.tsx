import { StyleSheet, View } from 'react-native';
import { TextInput } from '@/device/text';
import { lineField } from '@/frame/kit/fieldStyles';
import { LabelledField } from '@/frame/kit/LabelledField';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { spacing, type Theme } from '@/frame/kit/theme';
import { pl } from '@/text/pl';

const texts = pl.reminders.edit;

/** A time as the member types it. */
export interface TypedTime {
  hour: string;
  minute: string;
}

interface TimeFieldsProps {
  value: TypedTime;
  onChange: (time: TypedTime) => void;
  labels?: Record<keyof TypedTime, string>;
}

export function TimeFields({ value, onChange, labels = texts }: TimeFieldsProps) {
  const styles = useThemedStyles(makeStyles);
  return (
    <View style={styles.fields}>
      {(['hour', 'minute'] as const).map((part) => (
        <View key={part} style={styles.field}>
          <LabelledField label={labels[part]}>
            <TextInput
              value={value[part]}
              onChangeText={(text) => onChange({ ...value, [part]: text })}
              accessibilityLabel={labels[part]}
              keyboardType="number-pad"
              maxLength={2}
              selectTextOnFocus
              style={styles.input}
            />
          </LabelledField>
        </View>
      ))}
    </View>
  );
}

export const typedTime = (hour: number, minute: number): TypedTime => ({
  hour: String(hour),
  minute: String(minute).padStart(2, '0'),
});

/** Not a number where nothing sensible was typed, which no reminder is saved with. */
export const readTime = ({ hour, minute }: TypedTime) => ({
  hour: readNumber(hour),
  minute: readNumber(minute),
});

const readNumber = (text: string) => (/^\d{1,2}$/.test(text.trim()) ? Number(text) : Number.NaN);

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    fields: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', gap: spacing.md },
    field: { flexGrow: 1, flexBasis: 130 },
    input: lineField(colors, fonts),
  });
