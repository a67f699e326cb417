import { useSnapshot } from '@/frame/state/useSnapshot';
import { getPublicMeetingEvents } from '@/services';
import type { MeetingEvent } from './records/meetingEvent';

/**
 * One shared list, so that having no events gives the same reference on each render.
 */
const NONE: readonly MeetingEvent[] = [];

export const usePublicEvents = (): readonly MeetingEvent[] =>
  useSnapshot(getPublicMeetingEvents()).stored?.set.events ?? NONE;
