/*
 * Shows the member's own meetings as one list: dated rows first, then cards for those without a
 * date to come. The rows are worked out anew at each render from the index, the favorites and the
 * view's clock, so removing a favorite needs no local state: the row goes once the favorites
 * change. Dated rows reuse the row of the other lists, while the remaining kinds are first reduced
 * to a name, some lines and a possible new slot, and then drawn as one sort of card.
 */
import { useRouter } from 'expo-router';
import { FlatList, StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { EmptyState } from '@/frame/kit/EmptyState';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { fontSizes, spacing, type Theme } from '@/frame/kit/theme';
import { WarningCard } from '@/frame/kit/WarningCard';
import { PushHintLink } from '@/push/PushHintLink';
import { pl } from '@/text/pl';
import { MeetingRow } from '../list/MeetingRow';
import type { MeetingEntry } from '../records';
import type { ReadyMeetings } from '../view/useMeetingsView';
import { type MyMeetingRow, myMeetingRows } from './myMeetingRows';
import type { FavoritesView } from './useFavorites';

const texts = pl.meetings.favorites;

interface MyMeetingsPanelProps {
  view: ReadyMeetings;
  favorites: FavoritesView;
  onOpen: (entry: MeetingEntry) => void;
  onClose: () => void;
}

export function MyMeetingsPanel({ view, favorites, onOpen, onClose }: MyMeetingsPanelProps) {
  const styles = useThemedStyles(makeStyles);
  // One nowMs serves both the choice of rows and the drawing of each row, so a date cannot be kept
  // as coming by one clock and drawn by another.
  const { index, nowMs, deviceZone } = view;
  // Each dated row comes from a favorite, hence the star that is on from the start. It removes by
  // slot id, not by date: with three coming dates of one slot, a press on any of their stars takes
  // all three away.
  return (
    <FlatList
      style={styles.screen}
      contentContainerStyle={styles.content}
      data={myMeetingRows(index, favorites.favorites, nowMs)}
      keyExtractor={keyOf}
      ListHeaderComponent={<Header favorites={favorites} onClose={onClose} />}
      renderItem={({ item: row }) =>
        row.kind === 'entry' ? (
          <MeetingRow
            entry={row.entry}
            nowMs={nowMs}
            deviceZone={deviceZone}
            showDay
            showCity
            onPress={onOpen}
            favorite={{ on: true, onToggle: () => favorites.remove(row.entry.slot.id) }}
          />
        ) : (
          <DatelessRow row={row} onRemove={() => favorites.remove(row.slotId)} />
        )
      }
    />
  );
}

/**
 * A slot can have several dates, so its id would repeat as a key; dated rows use the occurrence id
 * instead. The prefixes keep the two kinds of id apart: occurrence 3 gives "e3", slot 3 without
 * dates "nodate3".
 */
const keyOf = (row: MyMeetingRow) =>
  row.kind === 'entry' ? `e${row.entry.occurrence.id}` : row.kind + row.slotId;

interface HeaderProps {
  favorites: FavoritesView;
  onClose: () => void;
}

function Header({ favorites: view, onClose }: HeaderProps) {
  const styles = useThemedStyles(makeStyles);
  // Before the first snapshot the favorites are an empty list too, so an empty list means "none"
  // only together with loaded. After a failure the warning takes the place of the empty state,
  // though favorites loaded earlier stay in the list.
  const { loaded, hasFailed, reload, favorites } = view;
  return (
    <View style={styles.header}>
      <Button label={texts.back} onPress={onClose} />
      <Text role="heading" style={styles.title}>
        {texts.title}
      </Text>
      {hasFailed && (
        <WarningCard text={texts.loadFailed}>
          <Button label={pl.reminders.retry} onPress={reload} />
        </WarningCard>
      )}
      {loaded && !hasFailed && favorites.length === 0 && (
        <EmptyState variant="star" text={texts.empty} />
      )}
      {loaded && favorites.length > 0 && <PushHintLink hint="meetings" />}
    </View>
  );
}

interface DatelessRowProps {
  /**
   * Excluding the dated kind lets the switch in contentOf cover the other three without a default.
   */
  row: Exclude<MyMeetingRow, { kind: 'entry' }>;
  onRemove: () => void;
}

function DatelessRow({ row, onRemove }: DatelessRowProps) {
  const router = useRouter();
  const styles = useThemedStyles(makeFormStyles);
  const { name, lines, movedToSlotId } = contentOf(row);
  return (
    <View style={styles.card}>
      {name && <Text style={styles.heading}>{name}</Text>}
      {lines.map((line) => (
        <Text key={line} style={styles.text}>
          {line}
        </Text>
      ))}
      {movedToSlotId !== null && (
        <Button
          primary
          label={pl.meetings.notices.seeNew}
          onPress={() => router.push(`/meetings/${movedToSlotId}`)}
        />
      )}
      <Button label={texts.remove} onPress={onRemove} />
    </View>
  );
}

/**
 * Reduces the three kinds to one shape. A missing slot has no name to show, so its card has no
 * heading, and a null movedToSlotId leaves out the button to the new meeting.
 */
function contentOf(row: DatelessRowProps['row']) {
  switch (row.kind) {
    case 'nodate':
      return { name: row.group.name, lines: [texts.noDates], movedToSlotId: null };
    case 'notice': {
      const { name, reason, note, movedToSlotId } = row.notice;
      // A notice without a note has "" there, and the filter drops it so that no blank line is
      // drawn.
      return { name, lines: [reason, note].filter(Boolean), movedToSlotId };
    }
    case 'missing':
      return { name: null, lines: [texts.unavailable], movedToSlotId: null };
  }
}

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: colors.bg },
    content: { padding: spacing.lg, gap: spacing.sm },
    header: { gap: spacing.md, paddingBottom: spacing.sm },
    title: { ...fonts.bold, fontSize: fontSizes.title, color: colors.text },
  });
