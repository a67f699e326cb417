/*
 * Holds the form for proposing a new group with its slots, and builds the request from it. A form
 * begins empty or is filled from an earlier proposal; proposalBody then checks everything at once
 * and collects the errors under dotted keys. stepOfErrors reads those same keys to find the step
 * to go back to, so the way they are built and the patterns that read them must change together.
 */
import type { FieldErrors } from '@/api/reply';
import { AVAILABILITIES, MEETING_TYPES } from '@/meetings/records';
import { pl } from '@/text/pl';
import { displayDate, parseDisplayDate } from '../../kit/dateTexts';
import type { MeetingProposal, ProposalSlot } from '../records/proposals';
import { ACCESSIBILITIES } from '../records/values';
import { type SlotBody, slotCreateBody } from './slotBody';
import { EMPTY_LOCATION, type LocationForm, NEW_SLOT, type SlotFormValue } from './slotForm';

/**
 * The parts match the steps of the form: group, slots and note.
 */
export interface ProposalForm {
  group: ProposalGroupForm;
  slots: SlotFormValue[];
  /** For whoever decides. */
  note: string;
}

export interface ProposalGroupForm {
  name: string;
  /** Codes; an online meeting needs no region. */
  fellowship: string;
  region: string | null;
  email: string;
  description: string;
  /** As typed. */
  foundedOn: string;
}

export interface ProposalBody {
  /** Two sendings with the same one are the same proposal. */
  client_ref: string;
  group: {
    name: string;
    fellowship: string;
    region: string | null;
    email: string;
    description: string;
    founded_on: string | null;
  };
  /**
   * Status is left out by type as well, so a body that still names it stands out here.
   */
  slots: Omit<SlotBody, 'status'>[];
  note_for_reviewer: string;
}

/**
 * The first slot is the shared NEW_SLOT object itself, so an edit has to replace it with a copy
 * and must not write into it.
 */
export const newProposalForm = (fellowship: string): ProposalForm => ({
  group: { name: '', fellowship, region: null, email: '', description: '', foundedOn: '' },
  slots: [NEW_SLOT],
  note: '',
});

/** Filled from an earlier proposal. How to join online has to be typed again. */
export const proposalFormOf = ({
  group,
  slots,
  note_for_reviewer,
}: MeetingProposal): ProposalForm => ({
  group: {
    name: group.name,
    fellowship: group.fellowship,
    region: group.region?.code ?? null,
    email: group.email,
    description: group.description,
    foundedOn: displayDate(group.founded_on),
  },
  slots: slots.map(slotFormOfProposal),
  note: note_for_reviewer,
});

/**
 * Starts from NEW_SLOT, which sets the access entries to "keep" and the status to active; the
 * proposal's own values then go over it. A time such as 18:00:00 is cut to 18:00, and a missing
 * duration becomes an empty text.
 */
const slotFormOfProposal = (slot: ProposalSlot): SlotFormValue => ({
  ...NEW_SLOT,
  form: slot.form,
  pattern: slot.recurrence.pattern,
  weekday: slot.recurrence.weekday,
  nth: slot.recurrence.nth ?? 1,
  firstDate: displayDate(slot.recurrence.first_date ?? null),
  startTime: slot.start_time.slice(0, 5),
  duration: String(slot.duration_minutes ?? ''),
  endsOn: displayDate(slot.ends_on ?? null),
  availability: oneOf(AVAILABILITIES, slot.availability) ?? NEW_SLOT.availability,
  meetingType: oneOf(MEETING_TYPES, slot.meeting_type) ?? NEW_SLOT.meetingType,
  language: slot.language || NEW_SLOT.language,
  platform: slot.platform ?? '',
  description: slot.description ?? '',
  location: slot.location ? locationFormOf(slot.location) : EMPTY_LOCATION,
});

/**
 * Missing entries become empty texts, so that each field of the form has a value; country and
 * accessibility fall back to those of EMPTY_LOCATION.
 */
const locationFormOf = (location: Record<string, string>): LocationForm => ({
  city: location.city ?? '',
  country: location.country || EMPTY_LOCATION.country,
  voivodeship: location.voivodeship ?? '',
  address: location.address ?? '',
  district: location.district ?? '',
  directions: location.directions ?? '',
  parking: location.parking ?? '',
  map_url: location.map_url ?? '',
  accessible: oneOf(ACCESSIBILITIES, location.accessible) ?? EMPTY_LOCATION.accessible,
});

/**
 * Narrows a plain text to one of the known values. An unknown or missing text gives undefined,
 * which lets the callers put their default with ??.
 */
const oneOf = <Value extends string>(values: readonly Value[], text: string | undefined) =>
  values.find((value) => value === text);

/**
 * Goes through all slots even after an error, so the member gets all messages in one go. The body
 * is null unless the whole form can be sent.
 */
export function proposalBody(
  { group, slots, note }: ProposalForm,
  clientRef: string,
): { body: ProposalBody | null; errors: FieldErrors } {
  const errors: FieldErrors = {};
  const founded = parseDisplayDate(group.foundedOn);
  if (founded.kind === 'invalid') errors['group.founded_on'] = [pl.meetingPanel.common.badDate];

  const bodies = slots.flatMap((slot, index) => {
    const built = slotCreateBody(slot);
    for (const [field, messages] of Object.entries(built.errors)) {
      // A bad start time in the second slot is filed as slots.1.start_time, counting from 0.
      errors[`slots.${index}.${field}`] = messages;
    }
    if (!built.body) return [];
    // A meeting that isn't listed yet has no other status than the one it begins with.
    const { status: _, ...body } = built.body;
    return [body];
  });
  // The second test is for a slot with a null pattern: slotCreateBody gives it neither a body nor
  // an error, so counting errors alone would let the proposal go out one slot short.
  if (Object.keys(errors).length > 0 || bodies.length < slots.length) return { body: null, errors };

  return {
    body: {
      client_ref: clientRef,
      group: {
        name: group.name.trim(),
        fellowship: group.fellowship,
        region: group.region,
        email: group.email.trim(),
        description: group.description,
        founded_on: founded.kind === 'date' ? founded.day : null,
      },
      slots: bodies,
      note_for_reviewer: note.trim(),
    },
    errors,
  };
}

export type ProposalStep = 'group' | 'slots' | 'note' | 'summary';

/** The step at which the first error stands, and its slot. */
export function stepOfErrors(errors: FieldErrors): { step: ProposalStep; slot: number } | null {
  // Steps are tried in the order group, slots, note. "summary" is never the answer, since it has
  // no fields of its own.
  const fields = Object.keys(errors);
  if (fields.length === 0) return null;
  // The dot or the end must follow, so "group" and "group.name" match but a field like "group_x"
  // does not.
  if (fields.some((field) => /^group(\.|$)/.test(field))) return { step: 'group', slot: 0 };
  // Takes the first key with a slot number: slots.1.start_time gives "1". The number is still text
  // here, so slot "0" is not mistaken for none.
  const [, slot] = fields.map((field) => /^slots\.(\d+)/.exec(field)).find(Boolean) ?? [];
  if (slot) return { step: 'slots', slot: Number(slot) };
  // An error about the slots as a whole, with no number, leads to the first slot.
  return { step: fields.some((field) => field.startsWith('slots')) ? 'slots' : 'note', slot: 0 };
}
