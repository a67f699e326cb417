import { Pressable, type Role, StyleSheet } from 'react-native';
import { selectedState } from '@/device/selectedState';
import { Text } from '@/device/text';
import { Icon } from './Icon';
import type { IconName } from './icons';
import { useTheme, useThemedStyles, useTouch } from './ThemeProvider';
import { fontSizes, radius, spacing, type Theme, touchTarget } from './theme';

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
  role?: Role;
  selected?: boolean;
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
  role = 'button',
  selected,
}: ButtonProps) {
  const { colors } = useTheme();
  const styles = useThemedStyles(makeStyles);
  const touch = useTouch();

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
      disabled={disabled}
      onPress={onPress}
      {...touch([styles.button, look, disabled && styles.disabled], { filled: isFilled })}
    >
      {icon && <Icon name={icon} size={18} color={color} />}
      <Text style={[styles.label, { color }]}>{label}</Text>
    </Pressable>
  );
}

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
