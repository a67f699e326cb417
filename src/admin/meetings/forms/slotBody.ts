/*
 * Builds what is sent for a slot, whole for a new one and as a patch for a stored one, and can
 * tell whether a stored slot already matches a form. All of it rests on read, which parses the
 * typed texts into a body and a list of errors. Bodies are compared, not forms, so two ways of
 * typing the same value count as equal.
 */
import type { FieldErrors } from '@/api/reply';
import type { MeetingForm } from '@/meetings/records';
import { pl } from '@/text/pl';
import { parseClock, parseDisplayDate } from '../../kit/dateTexts';
import { isSameContent } from '../../kit/isSameContent';
import type { PanelSlot } from '../records/editorState';
import type { Nth, SlotStatus, Weekday } from '../records/values';
import {
  ACCESS_KEYS,
  type AccessKey,
  type LocationForm,
  type SlotFormValue,
  slotFormOf,
} from './slotForm';

const { badDate, badNumber, badTime } = pl.meetingPanel.common;

/**
 * Each pattern carries only the fields it needs: nth goes with monthly_nth alone, first_date with
 * biweekly alone.
 */
type RecurrenceBody =
  | { pattern: 'weekly'; weekday: Weekday }
  | { pattern: 'monthly_nth'; weekday: Weekday; nth: Nth }
  | { pattern: 'biweekly'; weekday: Weekday; first_date: string };

/** A slot as it is sent. */
export interface SlotBody {
  form: MeetingForm;
  start_time: string;
  duration_minutes: number | null;
  ends_on: string | null;
  availability: string;
  meeting_type: string;
  language: string;
  platform: string;
  description: string;
  status: SlotStatus;
  recurrence?: RecurrenceBody;
  location?: LocationForm;
  /** Only what changes; an empty text takes the stored value away. */
  access?: Partial<Record<AccessKey, string>>;
}

export interface SlotPatch extends Partial<SlotBody> {
  version: string;
  /** The member has agreed to lose a rule that has no simple form. */
  replace_custom_rule: boolean;
}

/**
 * An empty list of errors does not promise a body: slotCreateBody also gives null for a slot
 * without a recurrence.
 */
interface Built<Body> {
  /** Null when the form has errors. */
  body: Body | null;
  errors: FieldErrors;
}

export function slotCreateBody(value: SlotFormValue): Built<SlotBody> {
  const { body, errors } = read(value);
  // A new slot needs a rule. A null pattern, which stands for a rule with no simple form, makes
  // sense only for a slot that is already stored.
  const isComplete = Object.keys(errors).length === 0 && body.recurrence !== undefined;
  return { body: isComplete ? body : null, errors };
}

/** Holds the changes only, so that what somebody else changed in the meantime stays. */
export function slotPatchBody(
  now: SlotFormValue,
  shown: SlotFormValue,
  slot: PanelSlot,
  replacesRule: boolean,
): Built<SlotPatch> & { isEmpty: boolean } {
  const { body, errors } = read(now);
  if (Object.keys(errors).length > 0) return { body: null, errors, isEmpty: false };
  // The form as first shown takes the same way through read, so 8:00 typed over 08:00 makes no
  // difference.
  const before = read(shown).body;
  /** Sent whatever they were, since the server has nothing to compare them with. */
  const isNew = {
    recurrence: slot.recurrence_simple === null,
    location: slot.location === null,
    access: true,
  };
  // A field that the earlier body lacks counts as changed. Going from online to hybrid sends the
  // location even if it was left empty, because an online body has none.
  const changed = Object.entries(body).filter(
    ([field, value]) =>
      value !== undefined &&
      ((field in isNew && isNew[field as keyof typeof isNew]) ||
        JSON.stringify(value) !== JSON.stringify(before[field as keyof SlotBody])),
  );
  return {
    body: {
      version: slot.version,
      replace_custom_rule: replacesRule && slot.recurrence_simple === null,
      ...Object.fromEntries(changed),
    },
    errors,
    isEmpty: changed.length === 0,
  };
}

/** Of how to join, a slot only shows what is there. */
export const isSlotMadeBy = (slot: PanelSlot, form: SlotFormValue) =>
  isSameContent(
    { ...read(slotFormOf(slot)).body, access: null },
    { ...read(form).body, access: null },
  ) && changedAccess(form).every((key) => hasAccess(slot, key) === (accessOf(form)[key] !== ''));

/**
 * There is no flag for the link; an empty host means that none is stored. The other keys are
 * looked up by name, as has_passcode for passcode, so a new access key needs a flag of that form.
 */
const hasAccess = ({ access }: PanelSlot, key: AccessKey) =>
  key === 'join_url' ? access.join_url_host !== '' : access[`has_${key}`];

/**
 * Keys set to "keep", or to be replaced by a blank text, do not count as changed.
 */
export const changedAccess = (form: SlotFormValue) =>
  ACCESS_KEYS.filter((key) => key in accessOf(form));

/**
 * Returns a body even when there are errors. Callers that send must check the errors first, as
 * slotCreateBody and slotPatchBody do.
 */
function read(value: SlotFormValue): { body: SlotBody; errors: FieldErrors } {
  const errors: FieldErrors = {};
  const startTime = parseClock(value.startTime);
  if (startTime === null) errors.start_time = [badTime];

  const duration = value.duration.trim();
  // An empty text passes and is sent as null, for no fixed duration. "1,5" and "-5" are refused.
  if (!/^\d*$/.test(duration)) errors.duration_minutes = [badNumber];

  const endsOn = parseDisplayDate(value.endsOn);
  if (endsOn.kind === 'invalid') errors.ends_on = [badDate];

  // There are three outcomes: a rule to send, the text for a missing or unreadable first date, and
  // undefined for a custom rule. The last is no error and just leaves the recurrence out.
  const recurrence = recurrenceOf(value);
  if (recurrence === 'no first date') errors['recurrence.first_date'] = [badDate];

  const access = accessOf(value);
  // The optional parts are spread in only when they apply, so their keys are absent otherwise. An
  // online slot sends no location, even if one was filled in before the switch.
  const body: SlotBody = {
    form: value.form,
    start_time: startTime ?? value.startTime,
    duration_minutes: duration === '' ? null : Number(duration),
    ends_on: endsOn.kind === 'date' ? endsOn.day : null,
    availability: value.availability,
    meeting_type: value.meetingType,
    language: value.language,
    platform: value.platform,
    description: value.description,
    status: value.status,
    ...(typeof recurrence === 'object' && { recurrence }),
    ...(value.form !== 'online' && { location: value.location }),
    ...(Object.keys(access).length > 0 && { access }),
  };
  return { body, errors };
}

function recurrenceOf({
  pattern,
  weekday,
  nth,
  firstDate,
}: SlotFormValue): RecurrenceBody | 'no first date' | undefined {
  switch (pattern) {
    case null:
      return undefined;
    case 'weekly':
      return { pattern, weekday };
    case 'monthly_nth':
      return { pattern, weekday, nth };
    case 'biweekly': {
      const first = parseDisplayDate(firstDate);
      return first.kind === 'date' ? { pattern, weekday, first_date: first.day } : 'no first date';
    }
  }
}

function accessOf({ access }: SlotFormValue): Partial<Record<AccessKey, string>> {
  // An absent key means "leave it", an empty text means "remove it". That is why a blank
  // replacement is dropped: sent as it is, it would delete the stored value.
  const changes: Partial<Record<AccessKey, string>> = {};
  for (const key of ACCESS_KEYS) {
    const change = access[key];
    if (change.kind === 'remove') changes[key] = '';
    if (change.kind === 'replace' && change.value.trim()) changes[key] = change.value.trim();
  }
  return changes;
}
