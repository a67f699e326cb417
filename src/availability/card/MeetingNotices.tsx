/*
 * Turns what the meeting watch reports into short messages: one for what was done to an
 * availability or failed, one for a meeting going on now.
 */
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { pl } from '@/text/pl';
import { clockText } from '../endOptions';
import type { MeetingContext, PresenceMeetingNotice } from '../meetings/MeetingWatch';
import { meetingStatus } from '../meetings/meetingEnd';

const texts = pl.people.meetings;

/** What the app has done by itself because of one of the member's meetings. */
export function MeetingNotice({ notice }: { notice: PresenceMeetingNotice | null }) {
  // The first two carry the time they speak of. Only a failed correction is assertive; null and
  // types not listed show nothing.
  switch (notice?.type) {
    case 'shortened':
      return <LiveMessage kind="info" text={texts.shortened(clockText(notice.endMs))} />;
    case 'disabled':
      return <LiveMessage kind="info" text={texts.disabledNow(clockText(notice.untilMs))} />;
    case 'read-failed':
      return <LiveMessage kind="info" text={texts.readFailed} />;
    case 'correction-failed':
      return <LiveMessage assertive text={texts.correctionFailed} />;
    default:
      return null;
  }
}

export function OngoingMeeting({ context, now }: { context: MeetingContext; now: number }) {
  if (context.type !== 'ready') return null;
  // Skipped meetings are handed over too, so that meetingStatus can tell them from those that
  // count.
  const status = meetingStatus(context.entries, new Set(context.skipped), now);
  if (status.type === 'none') return null;
  return <LiveMessage kind="info" text={texts.offDuring(clockText(status.untilMs))} />;
}
