import { ActivityIndicator, type Role, StyleSheet } from 'react-native';
import { Text } from '@/device/text';
import { Pressable } from './Pressable';
import { useTheme, useThemedStyles, useTouch } from './ThemeProvider';
import { fontSizes, spacing, type Theme, touchTarget } from './theme';
import { useWorkAfterPress } from './useWorkAfterPress';

interface TextButtonProps {
  label: string;
  onPress: () => void;
  accessibilityLabel?: string;
  accessibilityHint?: string;
  disabled?: boolean;
  /** The screen is at work: nothing can be pressed, and the button that began it shows that. */
  busy?: boolean;
  role?: Role;
  /** Whether what it opens is open. */
  expanded?: boolean;
  /** For what can't be undone. */
  danger?: boolean;
}

/** A button without a frame, for rows of a list and for what stands beside the main thing. */
export function TextButton({
  label,
  onPress,
  accessibilityLabel = label,
  accessibilityHint,
  disabled = false,
  busy = false,
  role = 'button',
  expanded,
  danger = false,
}: TextButtonProps) {
  const styles = useThemedStyles(makeStyles);
  const { colors } = useTheme();
  const touch = useTouch();
  const { isWorking, markPress } = useWorkAfterPress(busy);
  const isDisabled = disabled || busy;
  const press = () => {
    markPress();
    onPress();
  };
  return (
    <Pressable
      role={role}
      accessibilityLabel={accessibilityLabel}
      accessibilityHint={accessibilityHint}
      aria-expanded={expanded}
      aria-busy={isWorking}
      disabled={isDisabled}
      onPress={press}
      {...touch([styles.button, isDisabled && styles.disabled])}
    >
      {isWorking && <ActivityIndicator size="small" color={colors.primary} />}
      <Text style={[styles.label, danger && styles.danger, role === 'link' && styles.link]}>
        {label}
      </Text>
    </Pressable>
  );
}

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    button: {
      minHeight: touchTarget,
      paddingVertical: spacing.sm,
      flexDirection: 'row',
      alignItems: 'center',
      gap: spacing.sm,
    },
    disabled: { opacity: 0.5 },
    label: { ...fonts.semibold, fontSize: fontSizes.body, color: colors.primary, flexShrink: 1 },
    danger: { color: colors.danger },
    link: { ...fonts.regular, textDecorationLine: 'underline' },
  });
