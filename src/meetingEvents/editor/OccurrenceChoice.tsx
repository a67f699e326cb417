/*
 * Offers the dates an event can be put on, as rows whose values are occurrence keys. The open
 * dates are worked out from the slots and the current minute, and the form's own date is added in
 * front when it is no longer among them.
 */
import { Alarm } from '@/admin/kit/Alarm';
import { Choice } from '@/admin/kit/Choice';
import { occurrenceLabel } from '@/admin/kit/dateTexts';
import { Body } from '@/admin/kit/PanelTexts';
import { useMinute } from '@/frame/time/useMinute';
import { pl } from '@/text/pl';
import { zoneOfSlot } from '../zoneOfSlot';
import type { EventDraft, EventEditorData } from './eventDraft';
import { occurrenceKey, openOccurrences } from './eventForm';

const { editor: texts } = pl.meetingEvents;

interface OccurrenceChoiceProps {
  slots: EventEditorData['slots'];
  draft: EventDraft;
  onChange: (occurrence: string) => void;
  errors?: string[];
  disabled: boolean;
}

/** The coming dates of the group, and the event's own one even when it is called off. */
export function OccurrenceChoice(props: OccurrenceChoiceProps) {
  const { slots, draft, onChange, errors, disabled } = props;
  const { form, base } = draft;
  // A date stays open until its meeting ends. Without a set duration 90 minutes count, so one that
  // starts at 18:00 is offered until 19:30.
  const open = openOccurrences(slots, useMinute()).map(({ slot, occurrence }) => ({
    value: occurrenceKey(slot.id, occurrence.original_date),
    label: occurrenceLabel(occurrence.starts_at, slot.timezone),
  }));
  // An empty choice isn't a lost one, so a new form without a date raises no alarm.
  const isGone = form.occurrence !== '' && !open.some(({ value }) => value === form.occurrence);
  const gone =
    isGone && base?.starts_at
      ? [
          {
            value: form.occurrence,
            label: occurrenceLabel(base.starts_at, zoneOfSlot(slots, base.slot_id)),
          },
        ]
      : [];
  // The lost date can be listed only if the base knows its start. Otherwise the alarm stands
  // without a row for it.
  const options = [...gone, ...open];
  return (
    <>
      {options.length === 0 && <Body>{texts.occurrenceNone}</Body>}
      {isGone && <Alarm text={texts.occurrenceCurrentGone} />}
      {options.length > 0 && (
        <Choice
          asRows
          label={texts.occurrence}
          options={options}
          value={form.occurrence}
          onChange={onChange}
          errors={errors}
          disabled={disabled}
        />
      )}
    </>
  );
}
