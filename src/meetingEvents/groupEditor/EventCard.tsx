/*
 * Shows one event to the group's admins, with its date, wording, note and visibility, and a button
 * that leads to its editor. The slots serve only to find the time zone of the start.
 */
import { useRouter } from 'expo-router';
import { displayDate, occurrenceLabel } from '@/admin/kit/dateTexts';
import { Body, Card, CardTitle, Lines } from '@/admin/kit/PanelTexts';
import type { GroupEditorState } from '@/admin/meetings/records/editorState';
import { Button } from '@/frame/kit/Button';
import { pl } from '@/text/pl';
import { eventHref } from '../editor/eventHref';
import { eventText } from '../eventText';
import type { AdminMeetingEvent } from '../records/adminEvent';
import { zoneOfSlot } from '../zoneOfSlot';

const { admin: texts, visibility: visibilities, visibilityLine } = pl.meetingEvents;

interface EventCardProps {
  event: AdminMeetingEvent;
  slots: GroupEditorState['slots'];
  /**
   * A closed group's events can still be read, but the edit button is left out.
   */
  isClosed: boolean;
}

export function EventCard({ event, slots, isClosed }: EventCardProps) {
  const router = useRouter();
  const text = eventText(event);
  const { starts_at, original_date, slot_id, is_past, note, visibility } = event;
  // Without a known start only the calendar day can be shown.
  const when = starts_at
    ? occurrenceLabel(starts_at, zoneOfSlot(slots, slot_id))
    : displayDate(original_date);
  // An empty note is filtered out below, so it leaves no blank line.
  const facts = [note, visibilityLine(visibilities[visibility])];
  return (
    <Card>
      <Body small>{is_past ? `${when} - ${texts.past}` : when}</Body>
      <CardTitle>{text}</CardTitle>
      <Lines lines={facts.filter(Boolean)} />
      {event.occurrence_state !== 'ok' && !is_past && <Body>{texts.occurrenceProblem}</Body>}
      {!isClosed && (
        <Button
          label={texts.edit}
          accessibilityLabel={texts.editA11y(text)}
          onPress={() => router.push(eventHref(event.group_id, event.id))}
        />
      )}
    </Card>
  );
}
