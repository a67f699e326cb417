/*
 * Draws one SectionList whose header holds the controls and whose sections hold the answers. A
 * press on a control changes the state of usePlaceChoice or the radius kept here; the render that
 * follows hands target and radius to nearestSections and lists what comes back. Once a target is
 * set, an effect scrolls to the first answer, which is a row or, if the first section is empty,
 * its heading. The smaller components keep no choice of their own and report presses through
 * callbacks.
 */
import { useEffect, useRef, useState } from 'react';
import { ScrollView, SectionList, StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { Chip } from '@/frame/kit/Chip';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { usePage } from '@/frame/kit/reveal';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { bodyText, strongText } from '@/frame/kit/textStyles';
import { fontSizes, spacing, type Theme } from '@/frame/kit/theme';
import { pl } from '@/text/pl';
import { MeetingRow } from '../list/MeetingRow';
import type { MeetingEntry } from '../records';
import type { ReadyMeetings } from '../view/useMeetingsView';
import { citiesForPicker, DEFAULT_RADIUS_KM, RADIUS_OPTIONS_KM } from './distances';
import { nearestSections } from './nearestSections';
import { type PlaceChoice, usePlaceChoice } from './usePlaceChoice';

const texts = pl.meetings.nearest;

interface NearestPanelProps {
  view: ReadyMeetings;
  onOpen: (entry: MeetingEntry) => void;
  onClose: () => void;
}

/** The next meetings close by, and always the next ones online. Forgets everything when closed. */
export function NearestPanel({ view, onOpen, onClose }: NearestPanelProps) {
  const styles = useThemedStyles(makeStyles);
  const { index, nowMs, deviceZone } = view;
  const place = usePlaceChoice();
  // The radius lives here and not in RadiusChips, which leave the screen while a city is the
  // target; so 100 km chosen earlier still holds when the position is used again.
  const [radiusKm, setRadius] = useState<number>(DEFAULT_RADIUS_KM);
  const { target } = place;
  const list = useRef<ScrollView>(null);
  const { onScroll, value: page } = usePage(list);
  // Held by a heading or by a row: renderSectionHeader takes it when the first section has no
  // data, otherwise renderItem takes it for row 0.
  const firstAnswer = useRef<View>(null);
  // On a small phone it would come below the screen.
  useEffect(() => {
    // React attaches refs before it runs effects, so firstAnswer can already point into the list
    // drawn for this target. At the start target is null and the panel stays at its top.
    if (target && firstAnswer.current) page.reveal(firstAnswer.current);
  }, [target, page]);
  // Worked out anew in each render, so a change of index, nowMs, target or radius shows at once.
  // missingCoordinates stays 0 unless the target is a position, and the footer is then left out.
  const { sections, missingCoordinates } = nearestSections({ index, nowMs, target, radiusKm });
  return (
    <SectionList
      ref={(shown) => {
        // usePage is given a ref to a ScrollView, while the ref of a SectionList is the list
        // itself; its scroll responder is passed on instead, hence the cast. When the list
        // unmounts, shown is null and the ref is cleared.
        list.current = (shown?.getScrollResponder() ?? null) as ScrollView | null;
      }}
      onScroll={onScroll}
      scrollEventThrottle={16}
      style={styles.screen}
      contentContainerStyle={styles.content}
      sections={sections}
      keyExtractor={({ entry }) => String(entry.occurrence.id)}
      stickySectionHeadersEnabled={false}
      ListHeaderComponent={
        <View style={styles.header}>
          <Button label={texts.back} onPress={onClose} />
          <Text role="heading" style={styles.title}>
            {texts.title}
          </Text>
          <Text style={styles.text}>{texts.explain}</Text>
          <PlaceButtons place={place} />
          {target?.kind === 'position' && <RadiusChips radiusKm={radiusKm} onChoose={setRadius} />}
          {place.areCitiesShown && (
            <CityChips
              cities={citiesForPicker(index, nowMs)}
              chosen={target?.kind === 'city' ? target.city : null}
              onChoose={place.chooseCity}
            />
          )}
        </View>
      }
      renderSectionHeader={({ section }) => (
        <View
          ref={section === sections[0] && section.data.length === 0 ? firstAnswer : null}
          style={styles.sectionHeader}
        >
          <Text role="heading" style={styles.sectionTitle}>
            {section.title}
          </Text>
          {section.data.length === 0 && <Text style={styles.text}>{section.empty}</Text>}
        </View>
      )}
      renderItem={({ item: { entry, distanceKm }, index: row, section }) => (
        <View ref={section === sections[0] && row === 0 ? firstAnswer : null} style={styles.item}>
          <MeetingRow
            entry={entry}
            nowMs={nowMs}
            deviceZone={deviceZone}
            distanceKm={distanceKm}
            showDay
            showCity
            onPress={onOpen}
          />
        </View>
      )}
      ListFooterComponent={
        missingCoordinates > 0 ? (
          <Text style={styles.warning}>{texts.noCoordinates(missingCoordinates)}</Text>
        ) : null
      }
    />
  );
}

function PlaceButtons({ place }: { place: PlaceChoice }) {
  const styles = useThemedStyles(makeStyles);
  const { status, locate, toggleCities, areCitiesShown } = place;
  // The button is disabled while the phone is being asked, so a second press can't start another
  // request. Picking a city takes status back from "locating" and enables it again.
  const isLocating = status === 'locating';
  return (
    <>
      <View style={styles.buttons}>
        <Button
          primary
          label={isLocating ? texts.locating : texts.useLocation}
          disabled={isLocating}
          onPress={locate}
        />
        <Button label={texts.chooseCity} selected={areCitiesShown} onPress={toggleCities} />
      </View>
      <LiveMessage text={status === 'denied' || status === 'error' ? texts[status] : null} />
    </>
  );
}

interface RadiusChipsProps {
  radiusKm: number;
  onChoose: (radiusKm: number) => void;
}

/**
 * One chip is selected at a time: the radius starts at 30, one of the options 10, 30 and 100, and
 * changes only to an option pressed here.
 */
function RadiusChips({ radiusKm, onChoose }: RadiusChipsProps) {
  const styles = useThemedStyles(makeStyles);
  return (
    <View style={styles.radius}>
      <Text style={styles.text}>{texts.radius}</Text>
      <View style={styles.buttons}>
        {RADIUS_OPTIONS_KM.map((option) => (
          <Chip
            key={option}
            label={texts.radiusKm(option)}
            selected={option === radiusKm}
            onPress={() => onChoose(option)}
          />
        ))}
      </View>
    </View>
  );
}

interface CityChipsProps {
  /**
   * A name is also the React key of its chip, so the list must have no duplicates.
   */
  cities: string[];
  /**
   * Null before a choice and while the target is a position; no chip is marked then.
   */
  chosen: string | null;
  onChoose: (city: string) => void;
}

function CityChips({ cities, chosen, onChoose }: CityChipsProps) {
  const styles = useThemedStyles(makeStyles);
  return (
    <ScrollView horizontal contentContainerStyle={styles.cities}>
      {cities.map((city) => (
        <Chip key={city} label={city} selected={city === chosen} onPress={() => onChoose(city)} />
      ))}
    </ScrollView>
  );
}

/**
 * In warning the colour stands after the spread of bodyText; the other way round, a colour from
 * bodyText would win.
 */
const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: colors.bg },
    content: { padding: spacing.lg },
    header: { gap: spacing.md },
    title: { ...fonts.bold, fontSize: fontSizes.title, color: colors.text },
    text: bodyText(colors, fonts),
    buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
    radius: { gap: spacing.sm },
    cities: { gap: spacing.sm },
    sectionHeader: { paddingTop: spacing.xl, paddingBottom: spacing.sm, gap: spacing.sm },
    sectionTitle: strongText(colors, fonts),
    item: { paddingBottom: spacing.sm },
    warning: { ...bodyText(colors, fonts), color: colors.warning, paddingTop: spacing.lg },
  });
