import { useMemo } from 'react';
import { useMeetingsData } from '@/meetings/view/MeetingsProvider';
import type { MeetingsOffer } from './records/favoriteMeeting';

/** The meetings that reminders are made from: a new record whenever the server says more of them. */
export function useMeetingsOffer(): MeetingsOffer | null {
  const { phase, index, stored, fetched } = useMeetingsData().state;
  const isReady = phase === 'ready' && stored !== null;
  const etag = stored?.etag ?? null;
  const checkedAt = stored?.checkedAt ?? 0;
  return useMemo(
    () => (isReady && index ? { index, etag, checkedAt, fromServer: fetched } : null),
    [isReady, index, etag, checkedAt, fetched],
  );
}
