import { useRouter } from 'expo-router';
import { StyleSheet } from 'react-native';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { ScreenMessage } from '@/frame/kit/ScreenMessage';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { bodyText } from '@/frame/kit/textStyles';
import type { Theme } from '@/frame/kit/theme';
import { useBackButton } from '@/frame/kit/useBackButton';
import { pl } from '@/text/pl';
import { NearestPanel } from '../nearest/NearestPanel';
import type { MeetingEntry } from '../records';
import { Freshness } from '../view/Freshness';
import { type ReadyMeetings, useMeetingsView } from '../view/useMeetingsView';
import { RetryButton, ViewMessage } from '../view/ViewMessage';
import { MeetingsList } from './MeetingsList';
import { useMeetingsList } from './useMeetingsList';
import { usePanels } from './usePanels';

export function MeetingsScreen() {
  const router = useRouter();
  const view = useMeetingsView();
  const current = view.kind === 'ready' && !view.stale ? view : null;
  const list = useMeetingsList(current?.index ?? null, current?.nowMs ?? 0);
  const { isNearestOpen, openNearest, closeNearest } = usePanels();
  useBackButton(isNearestOpen && current !== null, closeNearest);

  if (view.kind !== 'ready') return <ViewMessage view={view} />;
  if (view.stale) return <StaleMessage view={view} />;

  const open = ({ slot, occurrence }: MeetingEntry) =>
    router.push(`/meetings/${slot.id}?occurrence=${occurrence.id}`);
  if (isNearestOpen) return <NearestPanel view={view} onOpen={open} onClose={closeNearest} />;
  return (
    <MeetingsList
      view={view}
      list={list}
      onOpen={open}
      shortcuts={
        <Button primary icon="pinezka" label={pl.meetings.nearestButton} onPress={openNearest} />
      }
    />
  );
}

function StaleMessage({ view }: { view: ReadyMeetings }) {
  const styles = useThemedStyles(makeStyles);
  return (
    <ScreenMessage>
      <Text style={styles.text}>{pl.meetings.stale}</Text>
      <RetryButton {...view} />
      <Freshness checkedAt={view.stored.checkedAt} />
    </ScreenMessage>
  );
}

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({ text: bodyText(colors, fonts) });
