/*
 * Lays out the inputs of an event and turns each edit into a complete new form for onChange. The
 * chosen kind decides through fieldsOf which inputs appear, while the date, note and visibility
 * are there for every kind. Kind and first name go through withKind and withFirstName, because
 * changing them can also change visibility and consent. Errors arrive under the request's field
 * names and are shown beside the matching input, and names without a place here go to OtherErrors.
 */
import { Alarm, OtherErrors } from '@/admin/kit/Alarm';
import { Choice } from '@/admin/kit/Choice';
import { Field } from '@/admin/kit/Field';
import { Body } from '@/admin/kit/PanelTexts';
import type { FieldErrors } from '@/api/reply';
import { SwitchRow } from '@/frame/kit/SwitchRow';
import { pl } from '@/text/pl';
import { KINDS } from '../records/vocabulary';
import type { EventDraft, EventEditorData } from './eventDraft';
import {
  type EventForm,
  FIRST_NAME_MAX,
  fieldsOf,
  NOTE_MAX,
  TITLE_MAX,
  visibilityOptions,
  withFirstName,
  withKind,
} from './eventForm';
import { OccurrenceChoice } from './OccurrenceChoice';

const { editor: texts, kinds, visibility: visibilities } = pl.meetingEvents;

/**
 * Error names that have their own place in the form. A new input's error name belongs here too, or
 * its message would be handed to OtherErrors as well. The date has three names, since the local
 * check reports `occurrence` while the request sends `slot_id` and `original_date`.
 */
const KNOWN = [
  'occurrence',
  'slot_id',
  'original_date',
  'kind',
  'years',
  'first_name',
  'title',
  'note',
  'visibility',
  'member_consent',
];

interface EventFieldsProps {
  data: EventEditorData;
  /**
   * Passed whole to OccurrenceChoice, which needs the base to label a date no longer on offer. The
   * other inputs read only the form.
   */
  draft: EventDraft;
  /**
   * Takes the whole form with the edit already applied, not just the changed field.
   */
  onChange: (form: EventForm) => void;
  /**
   * Keyed like the request, so `first_name` and `member_consent` belong to the form's `firstName`
   * and `consent`.
   */
  errors: FieldErrors;
  disabled: boolean;
}

/**
 * An edit can reach past its own input: choosing 'member_anniversary' while visibility is 'all'
 * gives 'verified' and clears the consent.
 */
export function EventFields({ data, draft, onChange, errors, disabled }: EventFieldsProps) {
  const { form } = draft;
  const isSpeaker = form.kind === 'speaker';
  // For 'speaker' this gives a first name and a title but no years or consent. For
  // 'group_anniversary' years appear only when the group's first day is missing, otherwise a short
  // text takes their place.
  const uses = fieldsOf(form.kind, data.list.founded_on_missing);
  return (
    <>
      <Choice
        label={texts.kind}
        options={KINDS.map((value) => ({ value, label: kinds[value] }))}
        value={form.kind}
        onChange={(kind) => onChange(withKind(form, kind))}
        errors={errors.kind}
        disabled={disabled}
      />
      <OccurrenceChoice
        slots={data.slots}
        draft={draft}
        onChange={(occurrence) => onChange({ ...form, occurrence })}
        errors={errors.occurrence ?? errors.slot_id ?? errors.original_date}
        disabled={disabled}
      />
      {uses.firstName && (
        <Field
          label={texts.firstName}
          hint={isSpeaker ? texts.firstNameSpeakerHint : texts.firstNameHint}
          max={FIRST_NAME_MAX}
          value={form.firstName}
          onChange={(name) => onChange(withFirstName(form, name))}
          errors={errors.first_name}
          editable={!disabled}
        />
      )}
      {uses.years && (
        <Field
          label={texts.years}
          keyboard="number-pad"
          value={form.years}
          onChange={(years) => onChange({ ...form, years })}
          errors={errors.years}
          editable={!disabled}
        />
      )}
      {form.kind === 'group_anniversary' && !uses.years && <Body small>{texts.yearsAuto}</Body>}
      {uses.title && (
        <Field
          label={texts.title}
          hint={isSpeaker ? `${texts.titleSpeakerHint} ${texts.textHint}` : texts.textHint}
          max={TITLE_MAX}
          value={form.title}
          onChange={(title) => onChange({ ...form, title })}
          errors={errors.title}
          editable={!disabled}
        />
      )}
      <Field
        label={texts.note}
        hint={texts.textHint}
        multiline
        max={NOTE_MAX}
        value={form.note}
        onChange={(note) => onChange({ ...form, note })}
        errors={errors.note}
        editable={!disabled}
      />
      <Choice
        label={texts.visibility}
        options={visibilityOptions(form.kind).map((value) => ({
          value,
          label: visibilities[value],
        }))}
        value={form.visibility}
        onChange={(visibility) => onChange({ ...form, visibility })}
        errors={errors.visibility}
        disabled={disabled}
      />
      {uses.consent && (
        <>
          <SwitchRow
            label={texts.consent}
            value={form.consent}
            onValueChange={(consent) => onChange({ ...form, consent })}
            disabled={disabled}
          />
          <Alarm text={errors.member_consent?.join(' ') ?? null} />
        </>
      )}
      <OtherErrors errors={errors} known={KNOWN} />
    </>
  );
}
