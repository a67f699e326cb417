/*
 * Shows a label and a row of chips that act together as one radio group. The parent owns the
 * chosen value: a press only reports the option through onChoose, and the selection moves when the
 * new value comes back in. Each option is a number, which textOf and spokenOf turn into words.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { Chip } from '@/frame/kit/Chip';
import { hiddenFromScreenReader } from '@/frame/kit/hiddenFromScreenReader';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { bodyText } from '@/frame/kit/textStyles';
import { spacing, type Theme } from '@/frame/kit/theme';

interface ChipChoiceProps<Option> {
  label: string;
  /**
   * Options must be distinct, since each one is also the React key of its chip.
   */
  options: readonly Option[];
  /**
   * Compared by identity with each option; a value outside the list leaves every chip unselected.
   */
  value: Option;
  /**
   * Called for a press on the selected chip too, so it should bear repeats.
   */
  onChoose: (option: Option) => void;
  textOf: (option: Option) => string;
  /** What screen readers say in its place. */
  spokenOf: (option: Option) => string;
}

/** One of a few short answers. */
export function ChipChoice<Option extends number>({
  label,
  options,
  value,
  onChoose,
  textOf,
  spokenOf,
}: ChipChoiceProps<Option>) {
  const styles = useThemedStyles(makeStyles);
  // The group carries the label for screen readers, so the visible text is hidden from them to
  // avoid hearing it twice.
  return (
    <View role="radiogroup" accessibilityLabel={label} style={styles.choice}>
      <Text {...hiddenFromScreenReader} style={styles.text}>
        {label}
      </Text>
      <View style={styles.chips}>
        {options.map((option) => (
          <Chip
            key={option}
            role="radio"
            label={textOf(option)}
            accessibilityLabel={spokenOf(option)}
            selected={option === value}
            onPress={() => onChoose(option)}
          />
        ))}
      </View>
    </View>
  );
}

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    choice: { gap: spacing.sm },
    chips: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
    text: bodyText(colors, fonts),
  });
