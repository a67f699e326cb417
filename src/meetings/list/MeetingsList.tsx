/*
 * Lays out the coming meetings by day, under a header with two panel buttons, a search field and
 * the filters. The components here keep no state of their own: sections, query and choices arrive
 * in `list`, the clock, zone and index in `view`. What the member does goes back out through
 * `list`, `favorites`, `panels` and `onOpen`, and the change returns as new props. The header
 * belongs to the list itself, so it scrolls with the rows and is still there when no meeting is
 * found.
 */
import { SectionList, StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { EmptyState } from '@/frame/kit/EmptyState';
import { lineField } from '@/frame/kit/fieldStyles';
import { Icon } from '@/frame/kit/Icon';
import { TextInput } from '@/frame/kit/TextInput';
import { useTheme, useThemedStyles } from '@/frame/kit/ThemeProvider';
import { strongText } from '@/frame/kit/textStyles';
import { spacing, type Theme } from '@/frame/kit/theme';
import { pl } from '@/text/pl';
import { dayLabel } from '../entries/timeTexts';
import type { FavoritesView } from '../favorites/useFavorites';
import type { MeetingEntry } from '../records';
import { Freshness } from '../view/Freshness';
import type { ReadyMeetings } from '../view/useMeetingsView';
import type { DaySection } from './daySections';
import { FiltersPanel } from './FiltersPanel';
import { MeetingRow } from './MeetingRow';
import type { MeetingsListState } from './useMeetingsList';
import type { Panels } from './usePanels';

interface MeetingsListProps {
  view: ReadyMeetings;
  list: MeetingsListState;
  favorites: FavoritesView;
  panels: Panels;
  onOpen: (entry: MeetingEntry) => void;
}

/**
 * The header is passed as an element, not as an inline function: a function made anew at each
 * render would be a new component type, and the text field inside would remount and lose its focus
 * while the member types. Rows are keyed by occurrence, since one slot can stand under several
 * days.
 */
export function MeetingsList({ view, list, favorites, panels, onOpen }: MeetingsListProps) {
  const styles = useThemedStyles(makeStyles);
  const { index, nowMs, deviceZone, stored } = view;
  return (
    <SectionList
      style={styles.screen}
      contentContainerStyle={styles.content}
      sections={list.sections}
      keyExtractor={({ occurrence }) => String(occurrence.id)}
      stickySectionHeadersEnabled={false}
      keyboardShouldPersistTaps="handled"
      ListHeaderComponent={
        <View style={styles.header}>
          <Button
            primary
            icon="pinezka"
            label={pl.meetings.nearestButton}
            onPress={panels.openNearest}
          />
          <Button icon="gwiazdka" label={pl.meetings.favorites.tab} onPress={panels.openMine} />
          <Search list={list} checkedAt={stored.checkedAt} />
        </View>
      }
      ListEmptyComponent={<NothingFound list={list} />}
      renderSectionHeader={({ section }) => <DayTitle section={section} />}
      renderItem={({ item: entry }) => (
        <View style={styles.item}>
          <MeetingRow
            entry={entry}
            nowMs={nowMs}
            deviceZone={deviceZone}
            showCity={list.filters.city === null}
            onPress={onOpen}
            favorite={{
              on: favorites.has(entry.slot.id),
              // Favorites go by slot, not by occurrence, so the dates of one slot share a star.
              // The index and clock passed along are the ones that this row was drawn from.
              onToggle: () => favorites.toggle(entry.slot.id, { index, nowMs }),
            }}
          />
        </View>
      )}
    />
  );
}

/**
 * Returns a fragment, so that the field, the line of buttons and the open panel are direct
 * children of the header and take its gap. Closing the panel unmounts it, but the choices stay,
 * because they live in `list`.
 */
function Search({ list, checkedAt }: { list: MeetingsListState; checkedAt: number }) {
  const { colors } = useTheme();
  const styles = useThemedStyles(makeStyles);
  const { filterCount, areFiltersOpen } = list;
  return (
    <>
      <View>
        <TextInput
          style={styles.search}
          value={list.query}
          onChangeText={list.setQuery}
          accessibilityLabel={pl.meetings.searchLabel}
          placeholder={pl.meetings.searchPlaceholder}
          placeholderTextColor={colors.muted}
          autoCorrect={false}
          returnKeyType="search"
        />
        <Icon name="szukaj" size={18} color={colors.muted} style={styles.magnifier} />
      </View>
      <View style={styles.line}>
        <Button
          label={filterCount > 0 ? pl.meetings.filtersWithCount(filterCount) : pl.meetings.filters}
          selected={areFiltersOpen}
          onPress={list.toggleFilters}
        />
        <Freshness checkedAt={checkedAt} />
      </View>
      {areFiltersOpen && (
        <FiltersPanel
          {...list.options}
          filters={list.filters}
          onChange={list.setFilters}
          onClear={list.clear}
        />
      )}
    </>
  );
}

/**
 * The whole section goes to `dayLabel` next to its offset, as it carries the weekday, day and
 * month for days without a name such as today. The heading role lets a screen reader jump from day
 * to day.
 */
function DayTitle({ section }: { section: DaySection }) {
  const styles = useThemedStyles(makeStyles);
  return (
    <View style={styles.day}>
      <View style={styles.dot} />
      <Text role="heading" style={styles.dayTitle}>
        {dayLabel(section.offset, section)}
      </Text>
    </View>
  );
}

/**
 * Tells a search without results from a list that is empty anyway. Clearing is offered only in the
 * first case, where it can help; a query of mere spaces with no filter set counts as the second.
 */
function NothingFound({ list }: { list: MeetingsListState }) {
  const styles = useThemedStyles(makeStyles);
  return (
    <View style={styles.nothing}>
      <EmptyState
        variant={list.isSearching ? 'search' : 'tavelin'}
        text={list.isSearching ? pl.meetings.empty : pl.meetings.emptyList}
      >
        {list.isSearching && <Button label={pl.meetings.clearFilters} onPress={list.clear} />}
      </EmptyState>
    </View>
  );
}

/**
 * Half of it is the corner radius, 8 / 2 = 4, which makes the square a circle.
 */
const DOT = 8;

/**
 * The left padding of the search field keeps the text clear of the magnifier: 18 for the icon, the
 * size given to it in `Search`, and `spacing.md` on both sides. The two numbers must change
 * together. It follows the spread of `lineField`, so that it wins over a left padding set there.
 */
const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: colors.bg },
    content: { padding: spacing.lg },
    header: { gap: spacing.md },
    search: { ...lineField(colors, fonts), paddingLeft: 18 + 2 * spacing.md },
    magnifier: {
      position: 'absolute',
      left: spacing.md,
      top: 0,
      bottom: 0,
      justifyContent: 'center',
    },
    line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: spacing.md },
    day: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: spacing.sm,
      paddingTop: spacing.xl,
      paddingBottom: spacing.sm,
    },
    dot: { width: DOT, height: DOT, borderRadius: DOT / 2, backgroundColor: colors.sun },
    dayTitle: strongText(colors, fonts),
    item: { paddingBottom: spacing.sm },
    nothing: { paddingTop: spacing.xl },
  });
