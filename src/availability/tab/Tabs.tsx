/*
 * Draws a wrapping row of chips as a tab list and keeps no state: the parent holds the selected
 * option and changes it when told of a press.
 */
import { StyleSheet, View } from 'react-native';
import { Chip } from '@/frame/kit/Chip';
import { spacing } from '@/frame/kit/theme';

interface TabsProps<Option extends string> {
  label?: string;
  /** What each option is called. */
  options: Record<Option, string>;
  selected: Option;
  onSelect: (option: Option) => void;
}

/** Leads from one part of the tab to another. */
export function Tabs<Option extends string>({
  label,
  options,
  selected,
  onSelect,
}: TabsProps<Option>) {
  // Chips stand in the order in which the keys were written, except that integer-like keys would
  // come first, in ascending order.
  return (
    <View role="tablist" aria-label={label} style={styles.tabs}>
      {(Object.keys(options) as Option[]).map((option) => (
        <Chip
          key={option}
          role="tab"
          label={options[option]}
          selected={option === selected}
          onPress={() => onSelect(option)}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  tabs: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
});
