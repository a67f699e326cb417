/*
 * Builds the addresses of the event editor and reads a new event's prefill back from the query.
 * newEventHref and parsePrefill must agree on the parameter names.
 */
import { meetingHref } from '@/admin/meetings/addresses';
import { isDay, isOneOf } from '@/api/checks';
import { idParameter } from '@/frame/encoding/idParameter';
import { type EventKind, KINDS } from '../records/vocabulary';
import type { EventPrefill } from './eventForm';

export const eventHref = (groupId: number, eventId: string) =>
  `${meetingHref(groupId)}/events/${eventId}` as const;

export function newEventHref(groupId: number, { kind, slotId, date, years }: EventPrefill) {
  // Null and 0 are both left out.
  const ofYears = years ? `&years=${years}` : '';
  return `${eventHref(groupId, 'new')}?kind=${kind}&slot=${slotId}&date=${date}${ofYears}` as const;
}

export type PrefillQuery = Partial<Record<'kind' | 'slot' | 'date' | 'years', string>>;

const isKind = (kind: unknown): kind is EventKind => isOneOf(...KINDS)(kind);

/** Null when the address doesn't tell, or tells nonsense. */
export function parsePrefill({ kind, slot, date, years }: PrefillQuery): EventPrefill | null {
  const slotId = idParameter(slot);
  // Kind, slot and date are all required, so one bad value discards the whole prefill.
  if (!isKind(kind) || slotId === null || date === undefined || !isDay(date)) return null;
  // Bad years cost only themselves: '120' gives null and the rest is kept.
  return { kind, slotId, date, years: /^\d{1,2}$/.test(years ?? '') ? Number(years) : null };
}
