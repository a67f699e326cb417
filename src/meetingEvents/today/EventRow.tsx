/*
 * Shows one event on the Today tab as a pressable card: the group's name, what the event is, and
 * when it takes place. The event holds only ids, so the name and the time zone are looked up in
 * the meetings index. Pressing opens the page of the meeting, not of the event.
 */
import { useRouter } from 'expo-router';
import { StyleSheet } from 'react-native';
import { occurrenceLabel } from '@/admin/kit/dateTexts';
import { Text } from '@/device/text';
import { cardFrame } from '@/frame/kit/frames';
import { Pressable } from '@/frame/kit/Pressable';
import { useThemedStyles, useTouch } from '@/frame/kit/ThemeProvider';
import { smallText, strongText } from '@/frame/kit/textStyles';
import { spacing, type Theme } from '@/frame/kit/theme';
import type { MeetingsIndex } from '@/meetings/records';
import { pl } from '@/text/pl';
import { eventText } from '../eventText';
import type { MeetingEvent } from '../records/meetingEvent';

interface EventRowProps {
  event: MeetingEvent;
  index: MeetingsIndex;
}

export function EventRow({ event, index }: EventRowProps) {
  const router = useRouter();
  const styles = useThemedStyles(makeStyles);
  const touch = useTouch();
  const { slot_id, group_id, starts_at } = event;
  // A group that the index doesn't know leaves an empty name, and its line is then not drawn.
  const group = index.groups.get(group_id)?.name ?? '';
  const text = eventText(event);
  // The time is told by the meeting's clock, not the phone's: 17:00 UTC on 2 March is 18:00 in
  // Warsaw.
  const when = occurrenceLabel(starts_at, index.slots.get(slot_id)?.timezone ?? 'Europe/Warsaw');
  return (
    <Pressable
      role="button"
      accessibilityLabel={pl.meetingEvents.today.rowA11y(group, text, when)}
      onPress={() => router.push(`/meetings/${slot_id}`)}
      {...touch(styles.row)}
    >
      {group !== '' && <Text style={styles.small}>{group}</Text>}
      <Text style={styles.text}>{text}</Text>
      <Text style={styles.small}>{when}</Text>
    </Pressable>
  );
}

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    row: { padding: spacing.lg, gap: spacing.xs, ...cardFrame(colors) },
    text: strongText(colors, fonts),
    small: smallText(colors, fonts),
  });
