/*
 * Draws a button with its label, an optional icon and a spinner while it works. Tone and primary
 * decide the fill and the matching text colour, with the help tone winning over primary. A press
 * is marked first and then handed to the caller; once the caller sets busy, the button is
 * disabled, and useWorkAfterPress tells whether this one shows the work.
 */
import { ActivityIndicator, type Role, StyleSheet } from 'react-native';
import { useFontScale } from '@/device/fontScale';
import { selectedState } from '@/device/selectedState';
import { Text } from '@/device/text';
import { Icon } from './Icon';
import type { IconName } from './icons';
import { Pressable } from './Pressable';
import { useTheme, useThemedStyles, useTouch } from './ThemeProvider';
import { fontSizes, radius, spacing, type Theme, touchTarget } from './theme';
import { useWorkAfterPress } from './useWorkAfterPress';

/** With larger letters the words need the icon's room. */
const ICON_FONT_SCALE = 1.5;

interface ButtonProps {
  label: string;
  onPress: () => void;
  accessibilityLabel?: string;
  accessibilityHint?: string;
  /** Filled, for the one thing that most people come to do. */
  primary?: boolean;
  /** "help" is always filled, in the colour of the crisis help. */
  tone?: 'primary' | 'help';
  icon?: IconName;
  disabled?: boolean;
  /** The screen is at work: nothing can be pressed, and the button that began it shows that. */
  busy?: boolean;
  role?: Role;
  /**
   * Undefined means that the button has no such state, so nothing is passed on; false is a state
   * of its own and is passed on.
   */
  selected?: boolean;
  /** As for a `Pressable`. */
  lasting?: string;
}

export function Button({
  label,
  onPress,
  accessibilityLabel = label,
  accessibilityHint,
  primary = false,
  tone = 'primary',
  icon,
  disabled = false,
  busy = false,
  role = 'button',
  selected,
  lasting,
}: ButtonProps) {
  const { colors } = useTheme();
  const styles = useThemedStyles(makeStyles);
  const touch = useTouch();
  // A scale of exactly 1.5 still keeps the icon. While the button works, the spinner takes the
  // icon's place.
  const hasRoomForIcon = useFontScale() <= ICON_FONT_SCALE;

  const { isWorking, markPress } = useWorkAfterPress(busy);
  // Busy disables each button it is given to, not just the pressed one, so no second action starts
  // meanwhile.
  const isDisabled = disabled || busy;
  // The mark is set before the caller's code runs, so it is already there when that code turns
  // busy on.
  const press = () => {
    markPress();
    onPress();
  };

  const isHelp = tone === 'help';
  const isFilled = isHelp || primary;
  const outlinedOrPrimary = primary ? colors.onPrimary : colors.text;
  const color = isHelp ? colors.onHelp : outlinedOrPrimary;
  const look = isHelp ? styles.help : primary ? styles.primary : styles.outlined;

  return (
    <Pressable
      role={role}
      accessibilityLabel={accessibilityLabel}
      accessibilityHint={accessibilityHint}
      {...(selected !== undefined && selectedState(role, selected))}
      aria-busy={isWorking}
      disabled={isDisabled}
      lasting={lasting}
      onPress={press}
      {...touch([styles.button, look, isDisabled && styles.disabled], { filled: isFilled })}
    >
      {isWorking && <ActivityIndicator size="small" color={color} />}
      {icon && hasRoomForIcon && !isWorking && <Icon name={icon} size={18} color={color} />}
      <Text style={[styles.label, { color }]}>{label}</Text>
    </Pressable>
  );
}

/**
 * flexShrink lets a long label wrap beside the icon rather than push out of the row, which is
 * capped at its parent's width.
 */
const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    button: {
      minHeight: touchTarget,
      maxWidth: '100%',
      paddingHorizontal: spacing.lg,
      paddingVertical: spacing.sm,
      borderRadius: radius.btn,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: spacing.sm,
    },
    help: { backgroundColor: colors.help },
    primary: { backgroundColor: colors.primary },
    outlined: { borderWidth: 1.5, borderColor: colors.borderStrong },
    disabled: { opacity: 0.5 },
    label: {
      ...fonts.semibold,
      fontSize: fontSizes.body,
      textAlign: 'center',
      flexShrink: 1,
    },
  });
