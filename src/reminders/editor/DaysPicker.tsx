/*
 * Offers a choice between every day and selected weekdays, with the weekday chips in view only for
 * the latter. It holds no state: taps go to the parent, which can work out the new list with the
 * toggle helper here.
 */
import { StyleSheet, View } from 'react-native';
import { Chip } from '@/frame/kit/Chip';
import { spacing } from '@/frame/kit/theme';
import { ALL_WEEKDAYS } from '@/reminders/records/reminderDef';
import { pl } from '@/text/pl';

const texts = pl.reminders;

interface DaysPickerProps {
  daily: boolean;
  days: readonly number[];
  onDaily: (daily: boolean) => void;
  /** An ISO weekday was tapped. */
  onToggle: (day: number) => void;
}

export function DaysPicker({ daily, days, onDaily, onToggle }: DaysPickerProps) {
  // ISO weekdays count from 1 and the name lists from 0, so day 1 takes its name from index 0.
  return (
    <>
      <View style={styles.chips}>
        <Chip label={texts.daily} selected={daily} onPress={() => onDaily(true)} />
        <Chip label={texts.selectedDays} selected={!daily} onPress={() => onDaily(false)} />
      </View>
      {!daily && (
        <View style={styles.chips}>
          {ALL_WEEKDAYS.map((day) => (
            <Chip
              key={day}
              label={texts.weekdaysShort[day - 1] ?? ''}
              accessibilityLabel={texts.weekdaysLong[day - 1]}
              selected={days.includes(day)}
              onPress={() => onToggle(day)}
            />
          ))}
        </View>
      )}
    </>
  );
}

/**
 * Gives a new list and leaves the old one alone. New days go to the end, unsorted: [1, 3] with 2
 * becomes [1, 3, 2], and with 3 becomes [1].
 */
export const toggleDay = (days: readonly number[], day: number): readonly number[] =>
  days.includes(day) ? days.filter((other) => other !== day) : [...days, day];

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
});
