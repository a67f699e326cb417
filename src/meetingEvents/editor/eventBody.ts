/*
 * Turns the typed form into what is sent: a full body for a new event, or a patch with only the
 * differences for an existing one. Both go through the same check, so a patch is never built from
 * an invalid form. The comparisons at the end tell whether a record already holds what was typed
 * or sent, which matters after a write whose outcome is unknown.
 */
import { isSameContent } from '@/admin/kit/isSameContent';
import type { FieldErrors } from '@/api/reply';
import { pl } from '@/text/pl';
import type { AdminMeetingEvent } from '../records/adminEvent';
import type { EventKind, EventVisibility } from '../records/vocabulary';
import { type EventForm, fieldsOf, splitOccurrence } from './eventForm';

const { editor: texts } = pl.meetingEvents;

/** What only some kinds have. */
interface KindFields {
  years?: number;
  first_name?: string;
  title?: string;
  /**
   * Consent is either sent as true or left out, never sent as false.
   */
  member_consent?: true;
}

export interface EventBody extends KindFields {
  slot_id: number;
  original_date: string;
  kind: EventKind;
  visibility: EventVisibility;
  note: string;
}

/**
 * The version is always present, and changesNothing relies on it being the only key of an empty
 * patch.
 */
export type EventPatch = Partial<EventBody> & { version: string };

type Prepared<Body> = { kind: 'ready'; body: Body } | { kind: 'invalid'; errors: FieldErrors };

export function eventBody(form: EventForm, isFoundedOnMissing: boolean): Prepared<EventBody> {
  const { kind, visibility } = form;
  const uses = fieldsOf(kind, isFoundedOnMissing);
  const occurrence = splitOccurrence(form.occurrence);
  const years = yearsOf(form.years);
  // Spreading false adds nothing, so the object has a key only for each failed check.
  const errors: FieldErrors = {
    ...(!occurrence && { occurrence: [texts.occurrence] }),
    ...(uses.years && years === null && { years: [pl.meetingPanel.common.badNumber] }),
    ...(uses.consent && !form.consent && { member_consent: [texts.consentRequired] }),
  };
  // The first test also tells TypeScript that the occurrence isn't null below.
  if (!occurrence || Object.keys(errors).length > 0) return { kind: 'invalid', errors };
  return {
    kind: 'ready',
    body: {
      ...occurrence,
      kind,
      visibility,
      note: form.note.trim(),
      ...(uses.years && years !== null && { years }),
      ...(uses.firstName && { first_name: form.firstName.trim() }),
      ...(uses.title && { title: form.title.trim() }),
      ...(uses.consent && { member_consent: true }),
    },
  };
}

function yearsOf(text: string): number | null {
  // Anything but one or two digits becomes 0, which the range then rejects. So '80' gives 80,
  // while '', '0', '81' and '5a' give null.
  const years = /^\d{1,2}$/.test(text.trim()) ? Number(text) : 0;
  return years >= 1 && years <= 80 ? years : null;
}

/** What differs from the event as it was, or as it is now. */
export function eventPatch(
  form: EventForm,
  base: AdminMeetingEvent,
  isFoundedOnMissing: boolean,
): Prepared<EventPatch> {
  const prepared = eventBody(form, isFoundedOnMissing);
  if (prepared.kind === 'invalid') return prepared;
  // `ofKind` holds only the fields that the chosen kind uses, so the others are undefined and stay
  // out of the patch.
  const { slot_id, original_date, kind, visibility, note, ...ofKind } = prepared.body;
  // Slot and date together name one occurrence, so both are sent even if only one differs.
  const isMoved = slot_id !== base.slot_id || original_date !== base.original_date;
  const hasNewKind = kind !== base.kind;
  const { years, first_name, title, member_consent } = ofKind;
  // A new kind sends its fields again even when they are equal: turning a speaker 'Ola' into a
  // member anniversary still sends the name. A new name in turn sends the consent again, as it
  // belongs to the person named.
  const hasNewName = first_name !== undefined && (hasNewKind || first_name !== base.first_name);
  return {
    kind: 'ready',
    body: {
      version: base.version,
      ...(isMoved && { slot_id, original_date }),
      ...(hasNewKind && { kind }),
      ...(visibility !== base.visibility && { visibility }),
      ...(note !== base.note && { note }),
      ...(years !== undefined && (hasNewKind || years !== base.years) && { years }),
      ...(hasNewName && { first_name }),
      ...(title !== undefined && (hasNewKind || title !== base.title) && { title }),
      ...(member_consent &&
        (hasNewKind || hasNewName || !base.member_consent) && { member_consent }),
    },
  };
}

/** Whether the record already says what the patch would make it say. */
export const changesNothing = (patch: EventPatch) => Object.keys(patch).length === 1;

/** Finds a new event again of which nobody knows whether it was saved. */
export const isSameEvent = (event: AdminMeetingEvent, sent: EventBody) =>
  Object.entries({ first_name: '', title: '', ...sent }).every(([field, value]) =>
    isSameContent(event[field as keyof EventBody], value),
  );
