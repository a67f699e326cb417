/*
 * Asks how long the availability shall last: a number of minutes, or until a picked hour. One
 * `choice` holds either form, so picking minutes drops an hour picked before. The options come
 * from `now` and the current end, and are worked out anew at each render, so they can run out
 * while the sheet is open.
 */
import { View } from 'react-native';
import { Text } from '@/device/text';
import { Chip } from '@/frame/kit/Chip';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { pl } from '@/text/pl';
import { clockText, extendHourOptions, minuteOptions } from '../endOptions';
import { layout } from './sheetLayout';
import type { SheetState } from './sheetState';

const texts = pl.people.sheet;

interface DurationChoiceProps {
  sheet: SheetState;
  now: number;
  onChange: (sheet: SheetState) => void;
}

export function DurationChoice({ sheet, now, onChange }: DurationChoiceProps) {
  const styles = useThemedStyles(makeFormStyles);
  const { choice, currentUntil } = sheet;
  // With a `currentUntil` this may be empty; the hour chip is then the sole one left in the first
  // group.
  const minutes = minuteOptions(now, currentUntil);
  // The form of the choice decides, not its value: `{ until: null }` already opens the list of
  // hours although none is picked.
  const isUntil = 'until' in choice;
  // Kind, visibility and skipped meetings are carried over unchanged.
  const choose = (next: SheetState['choice']) => onChange({ ...sheet, choice: next });
  // Pressing the hour chip again passes the same choice back, so an hour already picked isn't
  // lost. Coming from `{ minutes: 30 }`, it starts with `{ until: null }`.
  return (
    <>
      <View role="radiogroup" aria-label={texts.durationLabel} style={layout.question}>
        <Text style={styles.text}>{texts.durationLabel}</Text>
        <View style={layout.chips}>
          {minutes.map((option) => (
            <Chip
              key={option}
              role="radio"
              label={texts.minutes(option)}
              selected={'minutes' in choice && choice.minutes === option}
              onPress={() => choose({ minutes: option })}
            />
          ))}
          <Chip
            role="radio"
            label={texts.untilHour}
            accessibilityLabel={texts.untilHourA11y}
            selected={isUntil}
            onPress={() => choose(isUntil ? choice : { until: null })}
          />
        </View>
      </View>
      {isUntil && (
        <HourChoice
          hours={extendHourOptions(now, currentUntil)}
          chosen={choice.until}
          nothingLeft={
            currentUntil !== null && minutes.length === 0 ? texts.noLonger : texts.noHours
          }
          onChoose={(until) => choose({ until })}
        />
      )}
    </>
  );
}

interface HourChoiceProps {
  hours: number[];
  /**
   * Null while no hour is picked; then no chip is selected.
   */
  chosen: number | null;
  nothingLeft: string;
  onChoose: (hour: number) => void;
}

function HourChoice({ hours, chosen, nothingLeft, onChoose }: HourChoiceProps) {
  const styles = useThemedStyles(makeFormStyles);
  // This return has to stay below the hook above: React needs the same hooks in each render, also
  // when the hours run out.
  if (hours.length === 0) return <Text style={styles.text}>{nothingLeft}</Text>;
  return (
    <View role="radiogroup" aria-label={texts.pickHour} style={layout.question}>
      <Text style={styles.text}>{texts.pickHour}</Text>
      <View style={layout.chips}>
        {hours.map((hour) => (
          <Chip
            key={hour}
            role="radio"
            label={clockText(hour)}
            accessibilityLabel={texts.hourA11y(clockText(hour))}
            selected={hour === chosen}
            onPress={() => onChoose(hour)}
          />
        ))}
      </View>
    </View>
  );
}
