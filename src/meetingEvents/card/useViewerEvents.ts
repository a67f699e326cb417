import { useFocusEffect } from 'expo-router';
import { useCallback, useState } from 'react';
import { getMeetingEventsService } from '@/services';
import type { MeetingEvent } from '../records/meetingEvent';

/**
 * The group's events for the signed-in member, asked for at every visit of the card and forgotten
 * afterwards; null while there is no answer.
 */
export function useViewerEvents(
  groupId: number,
  accountId: string | null,
): readonly MeetingEvent[] | null {
  const [events, setEvents] = useState<readonly MeetingEvent[] | null>(null);
  useFocusEffect(
    useCallback(() => {
      if (accountId === null) return;
      let isCurrent = true;
      getMeetingEventsService()
        .viewerList(groupId)
        .then((result) => {
          if (isCurrent) setEvents(result.kind === 'ok' ? result.data : null);
        });
      return () => {
        isCurrent = false;
        setEvents(null);
      };
    }, [groupId, accountId]),
  );
  return events;
}
