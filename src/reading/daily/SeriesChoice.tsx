/*
 * Offers a row of chips for moving between the selected series without leaving the day being read.
 * The current series comes first as a selected chip that does nothing when pressed; the others
 * link to the same day in their own series. Those links replace the route instead of pushing one,
 * so going back doesn't step through every series tried.
 */
import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { Chip } from '@/frame/kit/Chip';
import { spacing } from '@/frame/kit/theme';
import { useReaderStyles } from '@/frame/markdown/readerScale';
import type { MmddDay } from '@/frame/time/mmdd';
import { pl } from '@/text/pl';
import { makeReaderTextStyles } from '../reader/textStyles';
import { readingHref } from './readingDays';
import type { LoadedReadingSet } from './readingSet';
import { selectedSlugs } from './readingSources';
import { useReadingsData } from './useReadingsData';

/** The member's other series on the same day, where there are any. */
export function SeriesChoice({ current, day }: { current: LoadedReadingSet; day: MmddDay }) {
  const router = useRouter();
  const styles = useReaderStyles(makeReaderTextStyles);
  const { state } = useReadingsData();
  const { slug: currentSlug, name } = current.set.source;
  // A selected series appears only if its set is loaded: with A, B and C selected, A current and C
  // not loaded, B alone remains.
  const others = selectedSlugs(state)
    .filter((slug) => slug !== currentSlug)
    .flatMap((slug) => state.sets.get(slug)?.set.source ?? []);
  if (others.length === 0) return null;
  return (
    <View style={layout.choice}>
      <Text style={styles.note}>{pl.readings.seriesLabel}</Text>
      <View style={layout.chips}>
        <Chip selected label={name || currentSlug} onPress={() => undefined} />
        {others.map((other) => (
          <Chip
            key={other.slug}
            selected={false}
            label={other.name || other.slug}
            onPress={() => router.replace(readingHref(other.slug, day))}
          />
        ))}
      </View>
    </View>
  );
}

const layout = StyleSheet.create({
  choice: { gap: spacing.sm },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
});
