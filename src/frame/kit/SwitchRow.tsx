/*
 * Lays out a label and a switch as one row in which both can be pressed. The row holds no value of
 * its own: either side reports the wanted value through `onValueChange`, and the parent has to
 * pass it back as `value`. The two sides take different ways there, the label through `Pressable`
 * and the switch through `ToggleSwitch`.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { hiddenFromScreenReader } from './hiddenFromScreenReader';
import { Pressable } from './Pressable';
import { useThemedStyles, useTouch } from './ThemeProvider';
import { ToggleSwitch } from './ToggleSwitch';
import { fontSizes, spacing, type Theme, touchTarget } from './theme';
import { useSwitchLabelWidth } from './useSwitchLabelWidth';

interface SwitchRowProps {
  label: string;
  value: boolean;
  onValueChange: (value: boolean) => void;
  disabled?: boolean;
  /**
   * Goes to the switch for screen readers; it isn't shown on the screen.
   */
  hint?: string;
  accessibilityLabel?: string;
  /** The label is also the heading of what follows. */
  header?: boolean;
}

/**
 * With `value` false, a press on the label reports true, just as moving the switch would. As a
 * header the label stays readable to screen readers as a heading, though still not as a second
 * control.
 */
export function SwitchRow({
  label,
  value,
  onValueChange,
  disabled = false,
  hint,
  accessibilityLabel = label,
  header = false,
}: SwitchRowProps) {
  const styles = useThemedStyles(makeStyles);
  const touch = useTouch();
  // The width from which the label grows or shrinks. As the row wraps, the switch moves below the
  // label when both don't fit.
  const labelWidth = useSwitchLabelWidth();
  return (
    <View style={styles.row}>
      {/* A larger place to press; for a screen reader the switch is the row's one control. */}
      <Pressable
        {...(!header && hiddenFromScreenReader)}
        accessible={false}
        focusable={false}
        tabIndex={-1}
        disabled={disabled}
        onPress={() => onValueChange(!value)}
        {...touch([styles.labelSide, { flexBasis: labelWidth }])}
      >
        <Text
          role={header ? 'heading' : undefined}
          style={[styles.label, header && styles.heading, disabled && styles.disabled]}
        >
          {label}
        </Text>
      </Pressable>
      <ToggleSwitch
        value={value}
        onValueChange={onValueChange}
        disabled={disabled}
        accessibilityLabel={accessibilityLabel}
        accessibilityHint={hint}
      />
    </View>
  );
}

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    row: {
      minHeight: touchTarget,
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignItems: 'center',
      gap: spacing.md,
    },
    labelSide: { flexGrow: 1, flexShrink: 1, minHeight: touchTarget, justifyContent: 'center' },
    label: { ...fonts.semibold, fontSize: fontSizes.body, color: colors.text },
    heading: fonts.bold,
    disabled: { opacity: 0.5 },
  });
