import { View } from 'react-native';
import { Button } from '@/frame/kit/Button';
import { NumberField, numberFieldRow } from '@/frame/kit/NumberField';
import { Section } from '@/frame/kit/Section';
import { formatDay, parseDay } from '@/frame/time/dayString';
import { getDayCounterService } from '@/services';
import { pl } from '@/text/pl';

const texts = pl.daycounter;

/** A day as the member types it. */
export interface TypedDay {
  day: string;
  month: string;
  year: string;
}

interface StartDateProps {
  value: TypedDay;
  onChange: (day: TypedDay) => void;
}

export function StartDate({ value, onChange }: StartDateProps) {
  return (
    <Section title={texts.startDate}>
      <View style={numberFieldRow}>
        {(['day', 'month', 'year'] as const).map((part) => (
          <NumberField
            key={part}
            label={texts[part]}
            value={value[part]}
            onChange={(text) => onChange({ ...value, [part]: text })}
            maxLength={part === 'year' ? 4 : 2}
            width={84}
          />
        ))}
      </View>
      <Button
        label={texts.setToday}
        onPress={() => onChange(typedDay(getDayCounterService().today()))}
      />
    </Section>
  );
}

/** Today, as long as there is no other day. */
export function typedDay(day: string): TypedDay {
  const parts = parseDay(day) ?? parseDay(getDayCounterService().today());
  return {
    day: String(parts?.day ?? ''),
    month: String(parts?.month ?? ''),
    year: String(parts?.year ?? ''),
  };
}

/** Empty for what is no day: "24" must not become the year 24. */
export function readDay(typed: TypedDay): string {
  const [day, month, year] = [typed.day, typed.month, typed.year].map((text) => text.trim());
  const isTyped = /^\d{1,2}\/\d{1,2}\/\d{4}$/.test(`${day}/${month}/${year}`);
  return isTyped ? formatDay(Number(year), Number(month), Number(day)) : '';
}
