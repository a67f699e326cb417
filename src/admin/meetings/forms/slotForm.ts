/*
 * Defines a slot as it is edited, with its defaults, and fills that form from a stored slot. Such
 * a form always has the same fields in the same order, which slotDirty relies on when it compares
 * two of them as JSON text. The access entries hold an intention and not a value, so a freshly
 * filled form starts with "keep" throughout. slotSummary puts the main choices into one line.
 */
import type { MeetingForm } from '@/meetings/records';
import { pl } from '@/text/pl';
import { displayDate } from '../../kit/dateTexts';
import type { PanelSlot } from '../records/editorState';
import type { Accessibility, Nth, Pattern, SlotStatus, Weekday } from '../records/values';

const { proposal, slot: texts } = pl.meetingPanel;

export interface LocationForm {
  city: string;
  country: string;
  voivodeship: string;
  address: string;
  district: string;
  directions: string;
  parking: string;
  map_url: string;
  accessible: Accessibility;
}

/**
 * The type below and the loops over access are derived from this list, so a key added here also
 * needs an entry in NEW_SLOT.
 */
export const ACCESS_KEYS = ['join_url', 'meeting_id', 'passcode', 'contact_phone'] as const;
export type AccessKey = (typeof ACCESS_KEYS)[number];

/** The stored values are never shown: one can only be left, taken away or typed anew. */
export type AccessChange =
  { kind: 'keep' } | { kind: 'remove' } | { kind: 'replace'; value: string };

export const KEEP: AccessChange = { kind: 'keep' };

/** One slot as it is edited. Days, times and numbers are as typed. */
export interface SlotFormValue {
  form: MeetingForm;
  /** Null for a rule that has no simple form. */
  pattern: Pattern | null;
  weekday: Weekday;
  nth: Nth;
  firstDate: string;
  startTime: string;
  duration: string;
  endsOn: string;
  availability: string;
  meetingType: string;
  language: string;
  platform: string;
  description: string;
  status: SlotStatus;
  location: LocationForm;
  access: Record<AccessKey, AccessChange>;
}

/**
 * Also used as it is for a slot without a location, so it is shared and must not be written to.
 */
export const EMPTY_LOCATION: LocationForm = {
  city: '',
  country: 'PL',
  voivodeship: '',
  address: '',
  district: '',
  directions: '',
  parking: '',
  map_url: '',
  accessible: 'unknown',
};

/**
 * One object shared by all new forms, and its access by the stored slots' forms too. Changes have
 * to go into a copy, or they would show up in the next new slot.
 */
export const NEW_SLOT: SlotFormValue = {
  form: 'in_person',
  pattern: 'weekly',
  weekday: 'MO',
  nth: 1,
  firstDate: '',
  startTime: '18:00',
  duration: '90',
  endsOn: '',
  availability: 'open',
  meetingType: 'discussion',
  language: 'pl',
  platform: '',
  description: '',
  status: 'active',
  location: EMPTY_LOCATION,
  access: { join_url: KEEP, meeting_id: KEEP, passcode: KEEP, contact_phone: KEEP },
};

/**
 * The time loses its seconds, 08:00:00 becoming 08:00, and a null duration becomes an empty text,
 * which slotBody reads back as null.
 */
export function slotFormOf(slot: PanelSlot): SlotFormValue {
  // Null for a rule with no simple form. The pattern then stays null, while MO and 1 only keep the
  // other fields filled in case the member picks a pattern: choosing weekly gives weekly on
  // Monday.
  const rule = slot.recurrence_simple;
  return {
    form: slot.form,
    pattern: rule?.pattern ?? null,
    weekday: rule?.weekday ?? 'MO',
    nth: rule?.nth ?? 1,
    firstDate: displayDate(rule?.first_date ?? null),
    startTime: slot.start_time.slice(0, 5),
    duration: slot.duration_minutes === null ? '' : String(slot.duration_minutes),
    endsOn: displayDate(slot.ends_on),
    availability: slot.availability,
    meetingType: slot.meeting_type,
    language: slot.language,
    platform: slot.platform,
    description: slot.description,
    status: slot.status,
    location: slot.location ? locationFormOf(slot.location) : EMPTY_LOCATION,
    access: NEW_SLOT.access,
  };
}

/**
 * Copies field by field, in the order of EMPTY_LOCATION, so that the JSON comparison does not
 * depend on how the record was ordered. An empty country is shown as PL; as the form to compare
 * with is filled the same way, this alone does not count as an edit.
 */
const locationFormOf = (location: LocationForm): LocationForm => ({
  city: location.city,
  country: location.country || EMPTY_LOCATION.country,
  voivodeship: location.voivodeship,
  address: location.address,
  district: location.district,
  directions: location.directions,
  parking: location.parking,
  map_url: location.map_url,
  accessible: location.accessible,
});

/** Both come from the functions above, so that equal forms have equal texts. */
export const slotDirty = (now: SlotFormValue, before: SlotFormValue) =>
  JSON.stringify(now) !== JSON.stringify(before);

/** Such as "co tydzień, poniedziałek, 18:00, stacjonarny". */
export function slotSummary({ pattern, nth, weekday, startTime, form }: SlotFormValue): string {
  // All three texts are made before one is picked, so nth must be valid even for a weekly slot. A
  // null pattern is worded as weekly.
  const rules = {
    weekly: texts.weekly,
    biweekly: texts.biweekly,
    monthly_nth: proposal.monthlyText(texts.nthValues[nth]),
  };
  return proposal.summarySlotText(
    rules[pattern ?? 'weekly'],
    texts.weekdays[weekday],
    startTime,
    pl.meetings.forms[form],
  );
}
