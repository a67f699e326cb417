/*
 * Draws one underlined row of the "more" list, which passes a press on to its caller.
 */
import { StyleSheet } from 'react-native';
import { Text } from '@/device/text';
import { Pressable } from '@/frame/kit/Pressable';
import { useThemedStyles, useTouch } from '@/frame/kit/ThemeProvider';
import { fontSizes, spacing, type Theme, touchTarget } from '@/frame/kit/theme';

interface HubLinkProps {
  label: string;
  hint: string;
  /**
   * Falls back to the visible label when left out.
   */
  accessibilityLabel?: string;
  onPress: () => void;
}

/**
 * The row looks like a link but has the role of a button, since what a press does is up to the
 * caller: MoreScreen uses it both to open screens and to start the clearing of private data.
 */
export function HubLink({ label, hint, accessibilityLabel = label, onPress }: HubLinkProps) {
  const styles = useThemedStyles(makeStyles);
  const touch = useTouch();
  return (
    <Pressable
      {...touch(styles.link)}
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      accessibilityHint={hint}
      onPress={onPress}
    >
      <Text style={styles.label}>{label}</Text>
    </Pressable>
  );
}

/**
 * The touch target is a minimum, not a fixed height, so the row can grow with larger or wrapped
 * text.
 */
const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    link: {
      minHeight: touchTarget,
      justifyContent: 'center',
      paddingHorizontal: spacing.lg,
      paddingVertical: spacing.sm,
    },
    label: {
      ...fonts.regular,
      fontSize: fontSizes.body,
      color: colors.primary,
      textDecorationLine: 'underline',
    },
  });
