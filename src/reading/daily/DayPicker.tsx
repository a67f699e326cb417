/*
 * Offers the twelve months as chips and, below them, the days of the month chosen. Pressing a
 * month only changes the local state and so the list of days; pressing a day closes the picker and
 * hands month and day to the caller. The current day is marked only while its own month is shown.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFontScale } from '@/device/fontScale';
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

/** Of the widest labels, and of what a chip has around them. */
const MONTH_WIDTH = 31;
const DAY_WIDTH = 21;
/**
 * Not multiplied by the font scale, unlike the label widths: at a scale of 1.5 the column of a day
 * is at least 35 + 21 × 1.5 = 66.5 wide.
 */
const CHIP_SIDES = 35;

interface DayPickerProps {
  /** Its February is the one that is offered. */
  year: number;
  day: MmddDay;
  onPick: (day: MmddDay) => void;
  onClose: () => void;
}

export function DayPicker({ year, day: current, onPick, onClose }: DayPickerProps) {
  const styles = useThemedStyles(makeFormStyles);
  const fontScale = useFontScale();
  /** As wide as the widest, all chips stand in columns as in a calendar. */
  const column = (labelWidth: number) => ({ minWidth: CHIP_SIDES + labelWidth * fontScale });
  const [month, setMonth] = useState(current.month);
  // Counts from 1, so a month of 30 days gives 1 to 30. The year matters for February, which has
  // 29 days only in a leap year.
  const days = Array.from({ length: daysInMonth(year, month) }, (_, index) => index + 1);
  // Closing can't be left to the navigation: picking the day already on screen keeps the key in
  // `ReadingScreen`, so nothing would be built anew and the picker would stay open.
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
          <View key={label} style={column(MONTH_WIDTH)}>
            <Chip
              label={label}
              accessibilityLabel={texts.monthA11y(texts.monthsNominative[index] ?? label)}
              selected={index + 1 === month}
              onPress={() => setMonth(index + 1)}
            />
          </View>
        ))}
      </View>
      <Text role="heading" style={styles.heading}>
        {texts.pickDayOfMonth}
      </Text>
      <View style={layout.chips}>
        {days.map((day) => (
          <View key={day} style={column(DAY_WIDTH)}>
            <Chip
              label={String(day)}
              accessibilityLabel={dayName({ month, day })}
              selected={month === current.month && day === current.day}
              onPress={() => pick(day)}
            />
          </View>
        ))}
      </View>
      <Button label={texts.closePicker} onPress={onClose} />
    </View>
  );
}

const layout = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
});
