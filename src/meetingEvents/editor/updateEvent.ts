/*
 * Sends an event's changes and, on a version conflict, uses the same patch function again to see
 * whether anything is still unsaved.
 */
import type { WriteResult } from '@/account/session/callResults';
import { getMeetingEventsService } from '@/services';
import { type AdminMeetingEvent, parseAdminEvent } from '../records/adminEvent';
import { changesNothing, eventPatch } from './eventBody';
import type { EventForm } from './eventForm';

/** Saves what differs. An event that already says all this was saved by a try without an answer. */
export async function updateEvent(
  groupId: number,
  form: EventForm,
  base: AdminMeetingEvent,
  isFoundedOnMissing: boolean,
): Promise<WriteResult<AdminMeetingEvent>> {
  const prepared = eventPatch(form, base, isFoundedOnMissing);
  if (prepared.kind === 'invalid') return { ...prepared, detail: '' };
  const result = await getMeetingEventsService().update(groupId, base.id, prepared.body);
  // Only a version conflict goes on to the comparison.
  if (result.kind !== 'conflict' || result.code !== 'version_conflict') return result;

  const current = parseAdminEvent(result.state);
  // Null if the state couldn't be parsed, and then the conflict stands.
  const left = current && eventPatch(form, current, isFoundedOnMissing);
  const isSaved = left?.kind === 'ready' && changesNothing(left.body);
  // With something left to save, the caller gets the original conflict with its state.
  return current && isSaved ? { kind: 'ok', data: current } : result;
}
