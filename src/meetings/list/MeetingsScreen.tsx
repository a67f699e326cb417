/*
 * Decides what the meetings route shows: a message while the data is missing or stale, otherwise
 * the nearest panel, the member's own meetings or the list. The hooks all run before the first
 * return, as React requires. Because they live here, the query, filters and open panels outlast
 * the moments when the list itself is unmounted.
 */
import { useRouter } from 'expo-router';
import { StyleSheet } from 'react-native';
import { Text } from '@/device/text';
import { ScreenMessage } from '@/frame/kit/ScreenMessage';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { bodyText } from '@/frame/kit/textStyles';
import type { Theme } from '@/frame/kit/theme';
import { useBackButton } from '@/frame/kit/useBackButton';
import { MissingSetScreen, RetryButton } from '@/frame/storage/publicSet/MissingSetMessage';
import { pl } from '@/text/pl';
import { MyMeetingsPanel } from '../favorites/MyMeetingsPanel';
import { useFavorites } from '../favorites/useFavorites';
import { NearestPanel } from '../nearest/NearestPanel';
import type { MeetingEntry } from '../records';
import { Freshness } from '../view/Freshness';
import { type ReadyMeetings, useMeetingsView } from '../view/useMeetingsView';
import { MeetingsList } from './MeetingsList';
import { useMeetingsList } from './useMeetingsList';
import { usePanels } from './usePanels';

export function MeetingsScreen() {
  const router = useRouter();
  const view = useMeetingsView();
  // Stale data counts as none for the list, which then yields no sections; the 0 is a mere filler,
  // as there are no entries to compare with it.
  const current = view.kind === 'ready' && !view.stale ? view : null;
  const list = useMeetingsList(current?.index ?? null, current?.nowMs ?? 0);
  const favorites = useFavorites();
  const panels = usePanels();
  // A panel can be open in state while a message is on screen, so the condition also asks for
  // current data.
  useBackButton(panels.closeTop !== null && current !== null, () => panels.closeTop?.());

  if (view.kind !== 'ready') return <MissingSetScreen view={view} texts={pl.meetings} />;
  if (view.stale) return <StaleMessage view={view} />;

  const open = ({ slot, occurrence }: MeetingEntry) =>
    router.push(`/meetings/${slot.id}?occurrence=${occurrence.id}`);
  // The nearest panel goes first when both are open, and closing it uncovers the other. `closeTop`
  // in `usePanels` relies on the same order.
  if (panels.isNearestOpen) {
    return <NearestPanel view={view} onOpen={open} onClose={panels.closeNearest} />;
  }
  if (panels.isMineOpen) {
    return (
      <MyMeetingsPanel view={view} favorites={favorites} onOpen={open} onClose={panels.closeMine} />
    );
  }
  return (
    <MeetingsList view={view} list={list} favorites={favorites} panels={panels} onOpen={open} />
  );
}

function StaleMessage({ view }: { view: ReadyMeetings }) {
  const styles = useThemedStyles(makeStyles);
  return (
    <ScreenMessage>
      <Text style={styles.text}>{pl.meetings.stale}</Text>
      <RetryButton {...view} texts={pl.meetings} />
      <Freshness checkedAt={view.stored.checkedAt} />
    </ScreenMessage>
  );
}

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({ text: bodyText(colors, fonts) });
