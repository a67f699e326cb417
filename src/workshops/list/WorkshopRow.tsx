/*
 * Draws one workshop as a pressable row that opens its card by id. The date and place labels are
 * worked out once and serve both the visible text and the screen reader's label, so the two can't
 * drift apart. A cancelled workshop stays in the list, struck through and with a badge.
 */
import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { cardFrame } from '@/frame/kit/frames';
import { Pressable } from '@/frame/kit/Pressable';
import { useThemedStyles, useTouch } from '@/frame/kit/ThemeProvider';
import { bodyText, smallText } from '@/frame/kit/textStyles';
import { fontSizes, radius, spacing, type Theme } from '@/frame/kit/theme';
import { pl } from '@/text/pl';
import { dateLabel, placeLabel } from '../labels';
import type { Workshop } from '../publicSet/workshop';

const texts = pl.workshops;

/**
 * The spoken label is given cancelled as well, because a line through the text says nothing to a
 * screen reader. An empty place or organizer gets no line of its own, so no gap is left for it.
 */
export function WorkshopRow({ workshop }: { workshop: Workshop }) {
  const router = useRouter();
  const styles = useThemedStyles(makeStyles);
  const touch = useTouch();
  const { id, title, organizer, cancelled } = workshop;
  const date = dateLabel(workshop);
  const place = placeLabel(workshop);
  // False for a workshop that goes ahead, which React Native skips in a style array.
  const struck = cancelled && styles.struck;
  return (
    <Pressable
      role="button"
      accessibilityLabel={texts.rowA11y(title, date, place, organizer, cancelled)}
      onPress={() => router.push(`/workshops/${id}`)}
      {...touch(styles.row)}
    >
      <View style={styles.first}>
        <Text style={[styles.small, struck]}>{date}</Text>
        {cancelled && <Text style={styles.badge}>{texts.cancelled}</Text>}
      </View>
      <Text style={[styles.title, struck]}>{title}</Text>
      {place !== '' && <Text style={styles.text}>{place}</Text>}
      {organizer !== '' && <Text style={styles.small}>{organizer}</Text>}
    </Pressable>
  );
}

/**
 * The first line wraps, so a long date pushes the badge below it instead of off the row. The badge
 * needs overflow hidden for its round corners to clip the background on iOS.
 */
const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    row: { padding: spacing.lg, gap: spacing.xs, ...cardFrame(colors) },
    first: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: spacing.sm },
    title: { ...fonts.bold, fontSize: fontSizes.body, color: colors.text },
    text: bodyText(colors, fonts),
    small: smallText(colors, fonts),
    struck: { textDecorationLine: 'line-through' },
    badge: {
      ...fonts.semibold,
      paddingHorizontal: spacing.sm,
      borderRadius: radius.pill,
      overflow: 'hidden',
      fontSize: fontSizes.small,
      color: colors.warning,
      backgroundColor: colors.warningBackground,
    },
  });
