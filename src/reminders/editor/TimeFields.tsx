import { View } from 'react-native';
import { NumberField, numberFieldRow } from '@/frame/kit/NumberField';
import { pl } from '@/text/pl';

/** A time as the member types it. */
export interface TypedTime {
  hour: string;
  minute: string;
}

const LAST = { hour: 23, minute: 59 };

/** Nothing typed yet is no mistake. */
const isBeyond = (text: string, last: number) => text.trim() !== '' && !(readNumber(text) <= last);

interface TimeFieldsProps {
  value: TypedTime;
  onChange: (time: TypedTime) => void;
  labels?: TypedTime;
}

export function TimeFields({ value, onChange, labels = pl.reminders.edit }: TimeFieldsProps) {
  return (
    <View style={numberFieldRow}>
      {(['hour', 'minute'] as const).map((part) => (
        <NumberField
          key={part}
          label={labels[part]}
          value={value[part]}
          isWrong={isBeyond(value[part], LAST[part])}
          onChange={(text) => onChange({ ...value, [part]: text })}
        />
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
