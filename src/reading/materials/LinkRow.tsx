/*
 * Draws a pressable row with a title and, if there is one, a note below it. The caller supplies
 * the texts and the action; the row keeps no state.
 */
import { StyleSheet } from 'react-native';
import { Text } from '@/device/text';
import { Pressable } from '@/frame/kit/Pressable';
import { useThemedStyles, useTouch } from '@/frame/kit/ThemeProvider';
import { smallText, strongText } from '@/frame/kit/textStyles';
import { spacing, type Theme, touchTarget } from '@/frame/kit/theme';

interface LinkRowProps {
  title: string;
  /** A second, quieter line. */
  note?: string;
  /**
   * Replaces the visible texts for a screen reader. It falls back to the title alone, so a caller
   * whose note should be heard has to put it in here, as `CategoryScreen` does with the source's
   * name.
   */
  accessibilityLabel?: string;
  accessibilityHint?: string;
  onPress: () => void;
}

/** A row of a `ListCard` that opens a text or a list of them. */
export function LinkRow({
  title,
  note,
  accessibilityLabel = title,
  accessibilityHint,
  onPress,
}: LinkRowProps) {
  const styles = useThemedStyles(makeStyles);
  // The result is spread last on the `Pressable`, so its props win over those set before it.
  const touch = useTouch();
  return (
    <Pressable
      role="button"
      accessibilityLabel={accessibilityLabel}
      accessibilityHint={accessibilityHint}
      onPress={onPress}
      {...touch(styles.row)}
    >
      <Text style={styles.title}>{title}</Text>
      {note && <Text style={styles.note}>{note}</Text>}
    </Pressable>
  );
}

/**
 * The row has a minimum height, not a fixed one: a lone title still fills a touch target, and a
 * note or a wrapped title can make it taller.
 */
const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    row: {
      minHeight: touchTarget,
      paddingVertical: spacing.md,
      gap: spacing.xs,
      justifyContent: 'center',
    },
    title: strongText(colors, fonts),
    note: smallText(colors, fonts),
  });
