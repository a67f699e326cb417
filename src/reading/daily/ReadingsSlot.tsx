/*
 * Shows the day's readings as a card, provided the readings module is available. The card's body
 * is one of three things: a prompt to choose series, a line of text while no selected set is
 * loaded, or one row per loaded series. The bookmarks entry sits beside that body and appears in
 * all three cases.
 */
import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { Button } from '@/frame/kit/Button';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { TodayCard } from '@/frame/kit/TodayCard';
import { bodyText } from '@/frame/kit/textStyles';
import type { Theme } from '@/frame/kit/theme';
import { useToday } from '@/frame/time/useToday';
import { pl } from '@/text/pl';
import { ReadingsBookmarksEntry } from '../bookmarks/ReadingsBookmarksEntry';
import { ReadingRow } from './ReadingRow';
import { localDay } from './readingDays';
import { selectedSlugs } from './readingSources';
import { useReadingsData } from './useReadingsData';

const texts = pl.readings;

/**
 * The check has a component of its own so that the card's hooks run only when the module is
 * available.
 */
export function ReadingsSlot() {
  return useModuleAvailable('readings') ? <ReadingsCard /> : null;
}

function ReadingsCard() {
  return (
    <TodayCard title={texts.cardTitle}>
      <TodaysReadings />
      <ReadingsBookmarksEntry />
    </TodayCard>
  );
}

function TodaysReadings() {
  const router = useRouter();
  const styles = useThemedStyles(makeStyles);
  const { state } = useReadingsData();
  const day = localDay(useToday());
  const selected = selectedSlugs(state);
  // Selected series without a loaded set drop out here; the rest keep the order of the selection.
  const loaded = selected.flatMap((slug) => state.sets.get(slug) ?? []);

  // With no source list and no sets, an empty selection may only mean that nothing has been read
  // yet. The prompt to choose waits until one of them is there.
  const isKnown = state.sources !== null || state.sets.size > 0;
  if (isKnown && selected.length === 0) {
    return (
      <>
        <Text style={styles.text}>{texts.cardNoSeries}</Text>
        <Button label={texts.cardChoose} onPress={() => router.push('/settings/readings')} />
      </>
    );
  }
  if (loaded.length === 0) {
    // Only a ready state with no refresh running counts as having no data.
    const isLoading = state.phase !== 'ready' || state.refreshing;
    const text = isLoading ? texts.cardLoading : texts.cardNoData;
    return <Text style={styles.text}>{text}</Text>;
  }
  return (
    <View>
      {loaded.map((series) => (
        <ReadingRow key={series.set.source.slug} series={series} day={day} />
      ))}
    </View>
  );
}

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({ text: bodyText(colors, fonts) });
