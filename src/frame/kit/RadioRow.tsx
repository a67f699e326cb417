/*
 * Draws one choice as a round mark with its label, the whole row being the place to press. The row
 * keeps no state: a press calls `onPress`, and the dot moves when the parent passes a new
 * `selected`. Pressing the chosen row calls `onPress` again, so the parent must bear repeats.
 */
import { StyleSheet, View } from 'react-native';
import { selectedState } from '@/device/selectedState';
import { Text } from '@/device/text';
import { markedRow } from './markedRow';
import { Pressable } from './Pressable';
import { useThemedStyles, useTouch } from './ThemeProvider';
import { radius, type Theme } from './theme';

interface RadioRowProps {
  label: string;
  accessibilityLabel?: string;
  selected: boolean;
  disabled?: boolean;
  onPress: () => void;
}

/** One of several answers that exclude each other, inside a `radiogroup`. */
export function RadioRow({
  label,
  accessibilityLabel = label,
  selected,
  disabled = false,
  onPress,
}: RadioRowProps) {
  const styles = useThemedStyles(makeStyles);
  const touch = useTouch();
  return (
    <Pressable
      role="radio"
      accessibilityLabel={accessibilityLabel}
      {...selectedState('radio', selected)}
      disabled={disabled}
      onPress={onPress}
      {...touch([styles.row, disabled && styles.disabled])}
    >
      <View style={[styles.mark, selected && styles.selectedMark]}>
        {selected && <View style={styles.dot} />}
      </View>
      <Text style={styles.label}>{label}</Text>
    </Pressable>
  );
}

/**
 * `row`, `mark` and `label` come out of `markedRow`; the keys below are added to them.
 * `selectedMark` is laid over `mark` and changes just its border colour, so choosing a row doesn't
 * shift the layout.
 */
const makeStyles = (theme: Theme) =>
  StyleSheet.create({
    ...markedRow(theme, 24),
    disabled: { opacity: 0.5 },
    selectedMark: { borderColor: theme.colors.primary },
    dot: {
      width: 12,
      height: 12,
      borderRadius: radius.pill,
      backgroundColor: theme.colors.primary,
    },
  });
