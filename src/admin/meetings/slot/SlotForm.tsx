/*
 * Lays out the whole slot form and holds no state: the value comes in as a prop, and an edit goes
 * out through onChange as a complete new value. RuleFields, PlaceFields and AccessFields get the
 * same props, so they work on the same value and errors. The form of meeting decides which parts
 * are drawn. For a stored slot, its extra rules and exceptions are listed below, read-only.
 */
import { pl } from '@/text/pl';
import { OtherErrors } from '../../kit/Alarm';
import { Choice } from '../../kit/Choice';
import { displayDate } from '../../kit/dateTexts';
import { Field } from '../../kit/Field';
import { Card, CardTitle, Lines } from '../../kit/PanelTexts';
import type { SlotFormValue } from '../forms/slotForm';
import type { PanelSlot } from '../records/editorState';
import { SLOT_STATUSES } from '../records/values';
import { AccessFields } from './AccessFields';
import { PlaceFields } from './PlaceFields';
import { RuleFields } from './RuleFields';
import { SLOT_FIELDS } from './slotFields';
import type { SlotFormProps } from './slotFormProps';

const { common, slot: texts, slotStatuses } = pl.meetingPanel;

/**
 * Built once when the module loads, as neither the statuses nor their labels depend on props.
 */
const STATUSES = SLOT_STATUSES.map((value) => ({ value, label: slotStatuses[value] }));

/** One regular meeting of a group: when, where and how. */
export function SlotForm(props: SlotFormProps) {
  // The defaults hold only in this function. The parts below get the props as they were passed, so
  // slot may be undefined there, which is why they reach it with optional chaining.
  const { value, onChange, options, errors, slot = null, isProposal = false, disabled } = props;
  // Spreads over the value of the current render, so the fields not named in the changes are kept.
  // Start time, duration and end date go on as they were entered; nothing is checked here.
  const change = (changes: Partial<SlotFormValue>) => onChange({ ...value, ...changes });
  // Languages come as code and name, while Choice wants value and label. The other option lists
  // are passed on as they are.
  const valuesOf = (named: { code: string; name: string }[]) =>
    named.map(({ code, name }) => ({ value: code, label: name }));

  // in_person shows the place but no platform, online shows the platform but no place, and another
  // form shows both. Hiding a part doesn't clear its values: a platform picked for an online slot
  // is still in the value after a switch to in_person. A proposal gets no status field. Errors are
  // keyed by names such as start_time, not by the names in the value such as startTime, so a new
  // field needs the right key for its errors to show.
  return (
    <>
      <Choice
        label={texts.form}
        options={options.forms}
        value={value.form}
        onChange={(form) => change({ form: form as SlotFormValue['form'] })}
        errors={errors.form}
        disabled={disabled}
      />
      <RuleFields {...props} />
      <Field
        label={texts.startTime}
        keyboard="numbers-and-punctuation"
        value={value.startTime}
        onChange={(startTime) => change({ startTime })}
        errors={errors.start_time}
        editable={!disabled}
      />
      <Field
        label={texts.duration}
        keyboard="number-pad"
        value={value.duration}
        onChange={(duration) => change({ duration })}
        errors={errors.duration_minutes}
        editable={!disabled}
      />
      <Field
        label={texts.endsOn}
        hint={common.dateHint}
        value={value.endsOn}
        onChange={(endsOn) => change({ endsOn })}
        errors={errors.ends_on}
        editable={!disabled}
      />
      <Choice
        label={texts.availability}
        options={options.availabilities}
        value={value.availability}
        onChange={(availability) => change({ availability })}
        errors={errors.availability}
        disabled={disabled}
      />
      <Choice
        label={texts.meetingType}
        options={options.meeting_types}
        value={value.meetingType}
        onChange={(meetingType) => change({ meetingType })}
        errors={errors.meeting_type}
        disabled={disabled}
      />
      <Choice
        label={texts.language}
        options={valuesOf(options.languages)}
        value={value.language}
        onChange={(language) => change({ language })}
        errors={errors.language}
        disabled={disabled}
      />
      {value.form !== 'in_person' && (
        <Choice
          label={texts.platform}
          options={[{ value: '', label: texts.platformNone }, ...options.platforms]}
          value={value.platform}
          onChange={(platform) => change({ platform })}
          errors={errors.platform}
          disabled={disabled}
        />
      )}
      <Field
        label={texts.description}
        multiline
        max={options.limits.description_max}
        value={value.description}
        onChange={(description) => change({ description })}
        errors={errors.description}
        editable={!disabled}
      />
      {!isProposal && (
        <Choice
          label={texts.status}
          options={STATUSES}
          value={value.status}
          onChange={(status) => change({ status })}
          errors={errors.status}
          disabled={disabled}
        />
      )}
      {value.form !== 'online' && <PlaceFields {...props} />}
      <AccessFields {...props} />
      {slot && <SetElsewhere slot={slot} />}
      <OtherErrors errors={errors} known={SLOT_FIELDS} />
    </>
  );
}

/** What only the server's own panel can change. */
function SetElsewhere({ slot: { rules, exceptions } }: { slot: PanelSlot }) {
  // A slot without extra rules and exceptions gets no empty card. One rule and two exceptions give
  // three lines, the rule first.
  if (rules.length + exceptions.length === 0) return null;
  return (
    <Card>
      <CardTitle>{texts.readOnlyHeading}</CardTitle>
      <Lines
        lines={[
          ...rules.map(({ recurrence_text }) => texts.extraRule(recurrence_text)),
          ...exceptions.map(({ date, kind }) =>
            texts.exception(displayDate(date), texts.exceptionKinds[kind]),
          ),
        ]}
      />
    </Card>
  );
}
