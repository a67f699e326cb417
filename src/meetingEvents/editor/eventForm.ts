import type { GroupEditorState } from '@/admin/meetings/records/editorState';
import type { AdminMeetingEvent } from '../records/adminEvent';
import { type EventKind, type EventVisibility, VISIBILITIES } from '../records/vocabulary';

export const FIRST_NAME_MAX = 30;
export const TITLE_MAX = 80;
export const NOTE_MAX = 300;
/** How long a meeting lasts when nobody has said. */
const USUAL_MINUTES = 90;

export interface EventForm {
  kind: EventKind;
  /** An `occurrenceKey`, or empty. */
  occurrence: string;
  years: string;
  firstName: string;
  title: string;
  note: string;
  visibility: EventVisibility;
  /** Whoever an anniversary names knows of it and agrees. */
  consent: boolean;
}

/** With what a new event begins when a suggestion led to it. */
export interface EventPrefill {
  kind: EventKind;
  slotId: number;
  date: string;
  years: number | null;
}

const NEW_EVENT: EventForm = {
  kind: 'speaker',
  occurrence: '',
  years: '',
  firstName: '',
  title: '',
  note: '',
  visibility: 'all',
  consent: false,
};

export const occurrenceKey = (slotId: number, day: string) => `${slotId}|${day}`;

export function splitOccurrence(key: string) {
  const [, slotId, day] = /^(\d+)\|(\d{4}-\d{2}-\d{2})$/.exec(key) ?? [];
  return slotId && day ? { slot_id: Number(slotId), original_date: day } : null;
}

export const formOf = (event: AdminMeetingEvent): EventForm => ({
  kind: event.kind,
  occurrence: occurrenceKey(event.slot_id, event.original_date),
  years: event.years === null ? '' : String(event.years),
  firstName: event.first_name,
  title: event.title,
  note: event.note,
  visibility: event.visibility,
  consent: event.member_consent,
});

export function prefillForm(prefill: EventPrefill | null): EventForm {
  if (!prefill) return NEW_EVENT;
  return {
    ...withKind(NEW_EVENT, prefill.kind),
    occurrence: occurrenceKey(prefill.slotId, prefill.date),
    years: prefill.years ? String(prefill.years) : '',
  };
}

/** What there is to fill in; the server counts the years of a group whose first day it knows. */
export const fieldsOf = (kind: EventKind, isFoundedOnMissing: boolean) => ({
  years: kind === 'member_anniversary' || (kind === 'group_anniversary' && isFoundedOnMissing),
  firstName: kind === 'member_anniversary' || kind === 'speaker',
  title: kind === 'speaker' || kind === 'other',
  consent: kind === 'member_anniversary',
});

/** An anniversary with somebody's name isn't for everybody. */
export const visibilityOptions = (kind: EventKind) =>
  VISIBILITIES.filter((visibility) => kind !== 'member_anniversary' || visibility !== 'all');

export function withKind(form: EventForm, kind: EventKind): EventForm {
  if (kind === form.kind) return form;
  if (kind === 'member_anniversary') {
    const visibility = form.visibility === 'all' ? 'verified' : form.visibility;
    return { ...form, kind, visibility, consent: false };
  }
  const namesSomebody = kind === 'speaker' && form.firstName.trim() !== '';
  return { ...form, kind, visibility: namesSomebody ? lessPublic(form) : form.visibility };
}

export function withFirstName(form: EventForm, firstName: string): EventForm {
  const isFirstLetter = form.firstName.trim() === '' && firstName.trim() !== '';
  return {
    ...form,
    firstName,
    visibility: form.kind === 'speaker' && isFirstLetter ? lessPublic(form) : form.visibility,
    // Somebody else has agreed to nothing yet.
    consent: form.kind !== 'member_anniversary' && form.consent,
  };
}

const lessPublic = ({ visibility }: EventForm) => (visibility === 'all' ? 'logged_in' : visibility);

export const isDirty = (form: EventForm, initial: EventForm) =>
  JSON.stringify(form) !== JSON.stringify(initial);

/** The dates that an event can be added to, the next one first. */
export const openOccurrences = (slots: GroupEditorState['slots'], now: number) =>
  slots
    .flatMap((slot) => slot.upcoming.map((occurrence) => ({ slot, occurrence })))
    .filter(({ slot, occurrence }) => {
      const lastsMs = (slot.duration_minutes ?? USUAL_MINUTES) * 60_000;
      return occurrence.status !== 'cancelled' && Date.parse(occurrence.starts_at) + lastsMs > now;
    })
    .sort((a, b) => Date.parse(a.occurrence.starts_at) - Date.parse(b.occurrence.starts_at));
