/*
 * Lets the member switch reading series on and off and pick the text size. The screen shows one
 * switch for each series in the source list, or a refresh button while that list is null or empty.
 * The parts take no props: they call useReadingsData or useReaderSettings themselves, show that
 * state and send changes through the service from the same hook.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { showAlert } from '@/frame/kit/alerts';
import { Button } from '@/frame/kit/Button';
import { Chip } from '@/frame/kit/Chip';
import { FormScreen } from '@/frame/kit/FormScreen';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { Section } from '@/frame/kit/Section';
import { SwitchRow } from '@/frame/kit/SwitchRow';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { spacing } from '@/frame/kit/theme';
import { useAction } from '@/frame/kit/useAction';
import { pl } from '@/text/pl';
import { ReadingsBookmarksEntry } from '../bookmarks/ReadingsBookmarksEntry';
import { READER_SIZES } from '../reader/readerSettings';
import { useReaderSettings } from '../reader/useReaderSettings';
import { selectedSlugs } from './readingSources';
import { useReadingsData } from './useReadingsData';

const texts = pl.readings.settings;

/** Which series this phone keeps, and how large their texts are. */
export function ReadingsSettingsScreen() {
  const styles = useThemedStyles(makeFormStyles);
  const { enabled, state } = useReadingsData();
  // This return comes after both hooks because React needs the same hook order in every render. It
  // hides the whole screen, text size included.
  if (!enabled) return null;
  return (
    <FormScreen>
      <Text role="heading" style={styles.heading}>
        {texts.title}
      </Text>
      <Text style={styles.text}>{texts.intro}</Text>
      {state.sources?.length ? <SeriesSwitches /> : <NoSeries />}
      <ReadingsBookmarksEntry />
      <TextSize />
    </FormScreen>
  );
}

/**
 * Covers both a list that is null and one that is empty. During a refresh the text changes and the
 * button is disabled, so a second refresh can't be started from here.
 */
function NoSeries() {
  const styles = useThemedStyles(makeFormStyles);
  const { state, service } = useReadingsData();
  return (
    <>
      <Text style={styles.text}>{state.refreshing ? pl.readings.loading : texts.noSeries}</Text>
      <Button
        primary
        label={texts.refresh}
        disabled={state.refreshing}
        onPress={() => service.refresh({ force: true })}
      />
    </>
  );
}

/**
 * All rows share one useAction, so a busy state disables every switch at once. Each position is
 * derived from the shared state, not held in the row.
 */
function SeriesSwitches() {
  const styles = useThemedStyles(makeFormStyles);
  const { state, service } = useReadingsData();
  const { isBusy, run } = useAction();
  // Without a choice of the member's this holds the series that are on by default: with A on by
  // default, B not, and a null selection, only A's switch is on.
  const selected = selectedSlugs(state);
  // The catch sits inside the action, so a failed save ends in an alert and run receives a promise
  // that has already dealt with it.
  const choose = (slug: string, on: boolean) =>
    run(() => service.setSeriesEnabled(slug, on).catch(() => showAlert(texts.saveFailed)));
  return state.sources?.map(({ slug, name, days_count }) => {
    const isOn = selected.includes(slug);
    return (
      <View key={slug} style={styles.card}>
        <SwitchRow
          label={name}
          value={isOn}
          accessibilityLabel={texts.toggleA11y(name, isOn)}
          disabled={isBusy}
          onValueChange={(on) => choose(slug, on)}
        />
        <Text style={styles.small}>{texts.days(days_count)}</Text>
      </View>
    );
  });
}

/** The one size of all reading screens. */
function TextSize() {
  const { settings, service } = useReaderSettings();
  return (
    <Section title={texts.sizeLabel}>
      <View style={layout.chips}>
        {READER_SIZES.map((size) => (
          <Chip
            key={size}
            label={texts.sizeOption(size)}
            accessibilityLabel={texts.sizeOptionA11y(size)}
            selected={size === settings.size}
            onPress={() => service.setSize(size)}
          />
        ))}
      </View>
    </Section>
  );
}

const layout = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
});
