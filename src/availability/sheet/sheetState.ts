import { extendHourOptions, minuteOptions } from '../endOptions';
import type { MeetingContext } from '../meetings/MeetingWatch';
import { effectiveEnd, meetingStatus, requestedEnd, toDuration } from '../meetings/meetingEnd';
import type { AvailabilityDuration, Kind, Minutes, Visibility } from '../records';

/** What the member is choosing. */
export interface SheetState {
  kind: Kind;
  visibility: Visibility;
  /** An hour that isn't picked yet is null. */
  choice: { minutes: Minutes } | { until: number | null };
  /** The end of the availability that is being extended; null when switching on. */
  currentUntil: number | null;
  /** Meetings of their own that the member won't attend. */
  skip: number[];
}

/** How the choice fits the member's own meetings. */
export type SheetMeeting = { stale: boolean } & (
  | { type: 'none' }
  | { type: 'clamped'; endMs: number; meetingStartMs: number; occurrenceId: number }
  | { type: 'blocked'; untilMs: number; occurrenceIds: number[] }
);

const NO_MEETING: SheetMeeting = { type: 'none', stale: false };

/** Half an hour, or whatever comes next to it. */
export function newSheet(
  given: Pick<SheetState, 'kind'> & Partial<SheetState>,
  now: number,
): SheetState {
  const { currentUntil = null } = given;
  const offered = minuteOptions(now, currentUntil);
  const minutes = offered.find((option) => option === 30) ?? offered[0];
  return {
    visibility: 'members',
    choice: minutes ? { minutes } : { until: null },
    currentUntil,
    skip: [],
    ...given,
  };
}

export function chosenDuration({ choice }: SheetState): AvailabilityDuration | null {
  if ('minutes' in choice) return choice;
  return choice.until === null ? null : { until: choice.until };
}

/** A choice that would end no later than what is being extended isn't offered. */
export function isOffered({ choice, currentUntil }: SheetState, now: number): boolean {
  if ('minutes' in choice) return minuteOptions(now, currentUntil).includes(choice.minutes);
  return choice.until !== null && extendHourOptions(now, currentUntil).includes(choice.until);
}

export function sheetMeeting(
  context: MeetingContext,
  sheet: SheetState,
  now: number,
): SheetMeeting {
  if (context.type !== 'ready') return NO_MEETING;
  const { entries, stale } = context;
  const skipped = new Set([...context.skipped, ...sheet.skip]);
  const duration = chosenDuration(sheet);
  if (!duration) {
    const status = meetingStatus(entries, skipped, now);
    return status.type === 'none' ? { ...status, stale } : { ...status, type: 'blocked', stale };
  }
  const end = effectiveEnd(entries, skipped, now, requestedEnd(duration, now));
  if (end.type === 'full') return { type: 'none', stale };
  if (end.type === 'blocked') return { ...end, stale };
  const sent = toDuration(end, duration, now);
  return { ...end, endMs: sent ? requestedEnd(sent, now) : end.endMs, stale };
}
