import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { Chip } from '@/frame/kit/Chip';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { spacing } from '@/frame/kit/theme';
import { daysInMonth, type MmddDay } from '@/frame/time/mmdd';
import { pl } from '@/text/pl';
import { dayName } from './readingDays';

const texts = pl.readings;

interface DayPickerProps {
  /** Its February is the one that is offered. */
  year: number;
  day: MmddDay;
  onPick: (day: MmddDay) => void;
  onClose: () => void;
}

export function DayPicker({ year, day: current, onPick, onClose }: DayPickerProps) {
  const styles = useThemedStyles(makeFormStyles);
  const [month, setMonth] = useState(current.month);
  const days = Array.from({ length: daysInMonth(year, month) }, (_, index) => index + 1);
  const pick = (day: number) => {
    onClose();
    onPick({ month, day });
  };
  return (
    <View style={styles.card}>
      <Text role="heading" style={styles.heading}>
        {texts.pickMonth}
      </Text>
      <View style={layout.chips}>
        {texts.monthsShort.map((label, index) => (
          <Chip
            key={label}
            label={label}
            accessibilityLabel={texts.monthA11y(texts.monthsNominative[index] ?? label)}
            selected={index + 1 === month}
            onPress={() => setMonth(index + 1)}
          />
        ))}
      </View>
      <Text role="heading" style={styles.heading}>
        {texts.pickDayOfMonth}
      </Text>
      <View style={layout.chips}>
        {days.map((day) => (
          <Chip
            key={day}
            label={String(day)}
            accessibilityLabel={dayName({ month, day })}
            selected={month === current.month && day === current.day}
            onPress={() => pick(day)}
          />
        ))}
      </View>
      <Button label={texts.closePicker} onPress={onClose} />
    </View>
  );
}

const layout = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
});
