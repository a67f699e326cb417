import type { ReactNode } from 'react';
import { useRunWhileOn } from '@/frame/storage/publicSet/useRunWhileOn';
import { getPublicMeetingEvents } from '@/services';

/** Keeps the events that everybody may see up to date for as long as the app runs. */
export function MeetingEventsProvider({ children }: { children: ReactNode }) {
  useRunWhileOn(getPublicMeetingEvents(), ['meetings', 'meeting_events']);
  return children;
}
