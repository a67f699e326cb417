/*
 * Draws a rounded choice that shows whether it is selected. The parent owns the selection: a press
 * only calls onPress, and the look changes when a different selected comes back. The same role
 * goes to the Pressable and to selectedState, so the two stay in step.
 */
import { StyleSheet } from 'react-native';
import { selectedState } from '@/device/selectedState';
import { Text } from '@/device/text';
import { Pressable } from './Pressable';
import { useThemedStyles, useTouch } from './ThemeProvider';
import { fontSizes, radius, spacing, type Theme, touchTarget } from './theme';

interface ChipProps {
  label: string;
  selected: boolean;
  onPress: () => void;
  accessibilityLabel?: string;
  /** "radio" inside a `radiogroup`, "tab" inside a `tablist`. */
  role?: 'button' | 'radio' | 'tab';
}

export function Chip({
  label,
  selected,
  onPress,
  accessibilityLabel = label,
  role = 'button',
}: ChipProps) {
  const styles = useThemedStyles(makeStyles);
  const touch = useTouch();
  return (
    <Pressable
      role={role}
      accessibilityLabel={accessibilityLabel}
      {...selectedState(role, selected)}
      onPress={onPress}
      {...touch([styles.chip, selected && styles.selectedChip], { filled: selected })}
    >
      <Text style={[styles.label, selected && styles.selectedLabel]}>{label}</Text>
    </Pressable>
  );
}

/**
 * Selecting repaints the border in the fill's colour instead of removing it, so the chip keeps its
 * size around the text. The selected styles hold just what differs and must come after the base
 * ones in the arrays above, since later styles win.
 */
const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    chip: {
      minHeight: touchTarget,
      maxWidth: '100%',
      paddingHorizontal: spacing.lg,
      paddingVertical: spacing.xs,
      justifyContent: 'center',
      borderRadius: radius.chip + 4,
      borderWidth: 1.5,
      borderColor: colors.borderStrong,
      backgroundColor: colors.surface,
    },
    selectedChip: { backgroundColor: colors.primary, borderColor: colors.primary },
    label: {
      ...fonts.regular,
      fontSize: fontSizes.body,
      color: colors.text,
      textAlign: 'center',
    },
    selectedLabel: { ...fonts.semibold, color: colors.onPrimary },
  });
