import { useRef } from 'react';
import type { WriteResult } from '@/account/session/callResults';
import { getMeetingEventsService } from '@/services';
import type { AdminMeetingEvent } from '../records/adminEvent';
import { type EventBody, isSameEvent } from './eventBody';
import type { EventForm } from './eventForm';
import { updateEvent } from './updateEvent';

/**
 * Adds an event. After a try without an answer the group's list tells first whether the event is
 * there; then it only takes what was typed since.
 */
export function useCreateOnce(groupId: number, isFoundedOnMissing: boolean) {
  /** All that was sent since the last definite answer. */
  const unanswered = useRef<EventBody[]>([]);

  return async (form: EventForm, body: EventBody): Promise<WriteResult<AdminMeetingEvent>> => {
    const service = getMeetingEventsService();
    if (unanswered.current.length > 0) {
      const list = await service.adminList(groupId);
      if (list.kind === 'failed') return list;
      const isOurs = (event: AdminMeetingEvent) =>
        unanswered.current.some((sent) => isSameEvent(event, sent));
      const saved = list.data.results.find(isOurs);
      if (saved) {
        unanswered.current.push(body);
        return updateEvent(groupId, form, saved, isFoundedOnMissing);
      }
    }
    const result = await service.create(groupId, body);
    unanswered.current = result.kind === 'uncertain' ? [...unanswered.current, body] : [];
    return result;
  };
}
