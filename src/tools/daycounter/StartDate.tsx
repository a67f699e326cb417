/*
 * Three number fields for the start date and a button that fills in today; the value is held by
 * the parent, and a change hands it a whole new day.
 */
import { View } from 'react-native';
import { Button } from '@/frame/kit/Button';
import { NumberField, numberFieldRow } from '@/frame/kit/NumberField';
import { Section } from '@/frame/kit/Section';
import { getDayCounterService } from '@/services';
import { pl } from '@/text/pl';
import { type TypedDay, typedDay } from './typedDay';

const texts = pl.daycounter;

interface StartDateProps {
  value: TypedDay;
  onChange: (day: TypedDay) => void;
}

/**
 * The length limits match what readDay accepts: one or two digits for day and month, four for the
 * year. The fields themselves don't check that the date exists.
 */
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
