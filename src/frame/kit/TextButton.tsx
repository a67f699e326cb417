import { Pressable, type Role, StyleSheet } from 'react-native';
import { Text } from '@/device/text';
import { useThemedStyles, useTouch } from './ThemeProvider';
import { fontSizes, spacing, type Theme, touchTarget } from './theme';
import { useInView } from './useInView';

interface TextButtonProps {
  label: string;
  onPress: () => void;
  accessibilityLabel?: string;
  accessibilityHint?: string;
  disabled?: boolean;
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
  role = 'button',
  expanded,
  danger = false,
}: TextButtonProps) {
  const styles = useThemedStyles(makeStyles);
  const touch = useTouch();
  return (
    <Pressable
      role={role}
      accessibilityLabel={accessibilityLabel}
      accessibilityHint={accessibilityHint}
      aria-expanded={expanded}
      disabled={disabled}
      onPress={useInView(onPress)}
      {...touch([styles.button, disabled && styles.disabled])}
    >
      <Text style={[styles.label, danger && styles.danger, role === 'link' && styles.link]}>
        {label}
      </Text>
    </Pressable>
  );
}

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    button: { minHeight: touchTarget, paddingVertical: spacing.sm, justifyContent: 'center' },
    disabled: { opacity: 0.5 },
    label: { ...fonts.semibold, fontSize: fontSizes.body, color: colors.primary },
    danger: { color: colors.danger },
    link: { ...fonts.regular, textDecorationLine: 'underline' },
  });
