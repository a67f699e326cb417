import { zonedParts } from '@/frame/time/zonedTime';
import type { MyMeetingOccurrence } from '@/reminders/engine/results';
import { PRESENCE_ZONE } from '../endOptions';
import { type AvailabilityDuration, MINUTES } from '../records';

/*
 * When an availability has to end so that nobody is listed during a meeting of their own. The phone
 * works this out: the server doesn't know who goes where.
 */

const MINUTE_MS = 60_000;
/** The member counts as in a meeting from so long before its start. */
export const MEETING_MARGIN_MS = 10 * MINUTE_MS;
const MIN_USEFUL_MS = 5 * MINUTE_MS;

type MeetingStatus =
  | { type: 'none' }
  /** `untilMs`: when the member is free again, after meetings that follow closely too. */
  | { type: 'in_meeting'; untilMs: number; occurrenceId: number; occurrenceIds: number[] };

export type EffectiveEnd =
  | { type: 'full'; endMs: number }
  | { type: 'clamped'; endMs: number; occurrenceId: number; meetingStartMs: number }
  /** `occurrenceIds`: all that the member would have to stay away from. */
  | { type: 'blocked'; untilMs: number; occurrenceId: number; occurrenceIds: number[] };

const busyFrom = ({ startMs }: MyMeetingOccurrence) => startMs - MEETING_MARGIN_MS;

function counted(
  meetings: readonly MyMeetingOccurrence[],
  skipped: ReadonlySet<number>,
): MyMeetingOccurrence[] {
  return meetings
    .filter(
      ({ status, occurrenceId, startMs, endMs }) =>
        status === 'scheduled' && !skipped.has(occurrenceId) && endMs > startMs,
    )
    .sort((a, b) => a.startMs - b.startMs || a.occurrenceId - b.occurrenceId);
}

/** Meetings with less than the margin between them keep the member busy as one. */
function freeAgain(meetings: readonly MyMeetingOccurrence[], from: number): number {
  const next = meetings.find((meeting) => meeting.endMs > from && busyFrom(meeting) < from);
  return next ? freeAgain(meetings, next.endMs) : from;
}

export function meetingStatus(
  meetings: readonly MyMeetingOccurrence[],
  skipped: ReadonlySet<number>,
  now: number,
): MeetingStatus {
  const all = counted(meetings, skipped);
  const current = all.filter((meeting) => busyFrom(meeting) <= now && now < meeting.endMs);
  const [first] = current;
  if (!first) return { type: 'none' };
  return {
    type: 'in_meeting',
    untilMs: freeAgain(all, Math.max(...current.map(({ endMs }) => endMs))),
    occurrenceId: first.occurrenceId,
    occurrenceIds: current.map(({ occurrenceId }) => occurrenceId),
  };
}

export function effectiveEnd(
  meetings: readonly MyMeetingOccurrence[],
  skipped: ReadonlySet<number>,
  now: number,
  wantedEnd: number,
): EffectiveEnd {
  const first = nextObstacle(meetings, skipped, now, wantedEnd);
  if (first.type !== 'blocked') return first;
  // With these meetings out of the way the next ones may block as well.
  const blocking = [...first.occurrenceIds];
  for (;;) {
    const without = new Set([...skipped, ...blocking]);
    const next = nextObstacle(meetings, without, now, wantedEnd);
    if (next.type !== 'blocked') return { ...first, occurrenceIds: blocking };
    blocking.push(...next.occurrenceIds);
  }
}

function nextObstacle(
  meetings: readonly MyMeetingOccurrence[],
  skipped: ReadonlySet<number>,
  now: number,
  wantedEnd: number,
): EffectiveEnd {
  const status = meetingStatus(meetings, skipped, now);
  if (status.type === 'in_meeting') return { ...status, type: 'blocked' };

  const all = counted(meetings, skipped);
  const next = all.find((meeting) => busyFrom(meeting) > now && busyFrom(meeting) < wantedEnd);
  if (!next) return { type: 'full', endMs: wantedEnd };
  const { occurrenceId, startMs, endMs } = next;
  const end = busyFrom(next);
  return clampedDuration(end, now)
    ? { type: 'clamped', endMs: end, occurrenceId, meetingStartMs: startMs }
    : {
        type: 'blocked',
        untilMs: freeAgain(all, endMs),
        occurrenceId,
        occurrenceIds: [occurrenceId],
      };
}

/** What to ask of the server, which takes an end on the same day only; null when nothing fits. */
function clampedDuration(end: number, now: number): AvailabilityDuration | null {
  const toTheMinute = Math.floor(end / MINUTE_MS) * MINUTE_MS;
  if (isUseful(toTheMinute, now)) return { until: toTheMinute };
  const minutes = MINUTES.filter((length) => now + length * MINUTE_MS <= end).at(-1);
  if (minutes) return { minutes };
  const { hour, minute } = zonedParts(now, PRESENCE_ZONE);
  const lastOfDay =
    Math.floor(now / MINUTE_MS) * MINUTE_MS + ((23 - hour) * 60 + 59 - minute) * MINUTE_MS;
  return lastOfDay <= end && isUseful(lastOfDay, now) ? { until: lastOfDay } : null;
}

function isUseful(end: number, now: number): boolean {
  const [endDay, today] = [end, now].map((at) => zonedParts(at, PRESENCE_ZONE));
  return end >= now + MIN_USEFUL_MS && endDay?.day === today?.day && endDay?.month === today?.month;
}

/** The duration that leads to the end; null when the member can't be available at all. */
export function toDuration(
  end: EffectiveEnd,
  requested: AvailabilityDuration,
  now: number,
): AvailabilityDuration | null {
  if (end.type === 'full') return requested;
  return end.type === 'clamped' ? clampedDuration(end.endMs, now) : null;
}

export const requestedEnd = (duration: AvailabilityDuration, now: number): number =>
  'until' in duration ? duration.until : now + duration.minutes * MINUTE_MS;
