/*
 * One day of the journal's history: its date over its points, the whole row being a single button
 * that calls onOpen.
 */
import { StyleSheet } from 'react-native';
import { Text } from '@/device/text';
import { a11yJoin } from '@/frame/kit/a11yJoin';
import { Pressable } from '@/frame/kit/Pressable';
import { useThemedStyles, useTouch } from '@/frame/kit/ThemeProvider';
import { bodyText } from '@/frame/kit/textStyles';
import { fontSizes, spacing, type Theme, touchTarget } from '@/frame/kit/theme';
import { formatDayPl } from '@/frame/time/dayString';
import { pl } from '@/text/pl';
import type { GratitudeEntry } from './journal';

const texts = pl.gratitude;

interface EntryRowProps {
  entry: GratitudeEntry;
  onOpen: () => void;
}

/**
 * The button's label joins the date and the points, so a screen reader gets the entry as one item
 * and the hint after it.
 */
export function EntryRow({ entry, onOpen }: EntryRowProps) {
  const styles = useThemedStyles(makeStyles);
  const touch = useTouch();
  // The same wording serves the visible heading and the spoken label.
  const day = formatDayPl(entry.date);
  return (
    <Pressable
      role="button"
      accessibilityLabel={texts.entryLabel(day, a11yJoin(...entry.points))}
      accessibilityHint={texts.rowHint}
      onPress={onOpen}
      {...touch(styles.row)}
    >
      <Text style={styles.day}>{day}</Text>
      {entry.points.map((point, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two points may be the same words.
        <Text key={index} style={styles.text}>
          {point}
        </Text>
      ))}
    </Pressable>
  );
}

/**
 * The minimum height keeps a row large enough to touch, however little is written in it, and a
 * longer entry makes it grow.
 */
const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    row: { minHeight: touchTarget, paddingVertical: spacing.md, gap: spacing.xs },
    day: { ...fonts.semibold, fontSize: fontSizes.small, color: colors.muted },
    text: bodyText(colors, fonts),
  });
