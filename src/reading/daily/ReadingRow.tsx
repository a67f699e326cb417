/*
 * Draws one series as a pressable row with its name and the title of the day's reading, or a text
 * that it is missing. The row can be pressed in both cases, as the page it opens explains a
 * missing reading. It pushes the route, so "back" returns to the place where the row stood.
 */
import { useRouter } from 'expo-router';
import { StyleSheet } from 'react-native';
import { Text } from '@/device/text';
import { Pressable } from '@/frame/kit/Pressable';
import { useThemedStyles, useTouch } from '@/frame/kit/ThemeProvider';
import { smallText, strongText } from '@/frame/kit/textStyles';
import { spacing, type Theme, touchTarget } from '@/frame/kit/theme';
import { type MmddDay, resolveReading } from '@/frame/time/mmdd';
import { pl } from '@/text/pl';
import { readingHref } from './readingDays';
import { type LoadedReadingSet, lookupDay } from './readingSet';

const texts = pl.readings;

/** What a series has for the day, and the way to it. */
export function ReadingRow({ series, day }: { series: LoadedReadingSet; day: MmddDay }) {
  const router = useRouter();
  const styles = useThemedStyles(makeStyles);
  const touch = useTouch();
  const { name, slug } = series.set.source;
  // The same lookup as in `ReadingBody`, so the title here is that of the page behind it, also
  // when 29 February falls back to the 28th.
  const found = resolveReading((other) => lookupDay(series, other), day);
  return (
    <Pressable
      role="button"
      accessibilityLabel={
        found ? texts.cardRowA11y(name, found.reading.title) : texts.cardMissing(name)
      }
      accessibilityHint={texts.cardRowHint}
      onPress={() => router.push(readingHref(slug, day))}
      {...touch(styles.row)}
    >
      <Text style={styles.series}>{name}</Text>
      <Text style={styles.title}>{found ? found.reading.title : texts.missing}</Text>
    </Pressable>
  );
}

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    row: { minHeight: touchTarget, paddingVertical: spacing.sm, gap: 2 },
    series: smallText(colors, fonts),
    title: strongText(colors, fonts),
  });
