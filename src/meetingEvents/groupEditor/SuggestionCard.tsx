/*
 * Tells an admin that the group's anniversary is near and offers to announce it. The suggestion
 * comes from the admins' event list; its dates and the slot's time zone become one sentence, and
 * the button opens the new-event form already filled in.
 */
import { useRouter } from 'expo-router';
import { displayDate, occurrenceLabel } from '@/admin/kit/dateTexts';
import { Body, Card } from '@/admin/kit/PanelTexts';
import type { GroupEditorState } from '@/admin/meetings/records/editorState';
import { Button } from '@/frame/kit/Button';
import { daysBetween } from '@/frame/time/dayString';
import { useMinute } from '@/frame/time/useMinute';
import { dayKey } from '@/frame/time/zonedTime';
import { pl } from '@/text/pl';
import { newEventHref } from '../editor/eventHref';
import type { EventSuggestion } from '../records/adminEvent';
import { zoneOfSlot } from '../zoneOfSlot';

const { admin: texts } = pl.meetingEvents;

interface SuggestionCardProps {
  groupId: number;
  suggestion: EventSuggestion;
  slots: GroupEditorState['slots'];
}

/** The group's next anniversary, ready to be announced. */
export function SuggestionCard({ groupId, suggestion, slots }: SuggestionCardProps) {
  const router = useRouter();
  // Days are counted by Warsaw's calendar, whatever the phone's zone, and the count moves on at
  // midnight because the minute ticks.
  const today = dayKey(useMinute(), 'Europe/Warsaw');
  const { years, anniversary_date, slot_id, original_date, starts_at } = suggestion;
  // The event belongs to an occurrence, so the form gets its regular day and not the anniversary's
  // own date, which may differ.
  const prefill = {
    kind: 'group_anniversary',
    slotId: slot_id,
    date: original_date,
    years,
  } as const;
  return (
    <Card>
      <Body>
        {texts.suggestion(
          daysBetween(today, anniversary_date) ?? 0,
          years,
          displayDate(anniversary_date),
          occurrenceLabel(starts_at, zoneOfSlot(slots, slot_id)),
        )}
      </Body>
      <Button
        primary
        label={texts.suggestionAdd}
        accessibilityLabel={texts.suggestionAddA11y(years)}
        onPress={() => router.push(newEventHref(groupId, prefill))}
      />
    </Card>
  );
}
