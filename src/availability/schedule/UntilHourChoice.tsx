/*
 * Lets the member pick the full hour at which the availability ends. It keeps no state: the parent
 * passes the hours and the choice, and learns of a press through the callback.
 */
import { View } from 'react-native';
import { Text } from '@/device/text';
import { Chip } from '@/frame/kit/Chip';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { formatTime } from '@/reminders/scheduleTexts';
import { pl } from '@/text/pl';
import { layout } from '../sheet/sheetLayout';

const texts = pl.presenceSchedule;

interface UntilHourChoiceProps {
  /** What the reminder's time leaves to choose from. */
  hours: number[];
  /**
   * May be missing from `hours` after the reminder's time has changed; then no chip is selected.
   */
  chosen: number;
  onChoose: (hour: number) => void;
}

export function UntilHourChoice({ hours, chosen, onChoose }: UntilHourChoiceProps) {
  const styles = useThemedStyles(makeFormStyles);
  // Happens with a late time such as 23:00, after which no full hour is left that day.
  if (hours.length === 0) return <Text style={styles.text}>{texts.noUntil}</Text>;
  return (
    <View role="radiogroup" aria-label={texts.untilLabel} style={layout.chips}>
      {hours.map((hour) => (
        <Chip
          key={hour}
          role="radio"
          label={formatTime(hour, 0)}
          accessibilityLabel={texts.untilA11y(formatTime(hour, 0))}
          selected={hour === chosen}
          onPress={() => onChoose(hour)}
        />
      ))}
    </View>
  );
}
