import type { MeetingEvent } from './records/meetingEvent';

const TODAY_AHEAD_MS = 14 * 86_400_000;
const TODAY_LIMIT = 3;

/** What isn't over yet, the next one first; ids only keep the order steady. */
const currentOf = (events: readonly MeetingEvent[], now: number) =>
  events
    .filter(({ ends_at }) => Date.parse(ends_at) > now)
    .sort((a, b) => Date.parse(a.starts_at) - Date.parse(b.starts_at) || (a.id < b.id ? -1 : 1));

export const eventsForSlot = (events: readonly MeetingEvent[], slotId: number, now: number) =>
  currentOf(events, now).filter(({ slot_id }) => slot_id === slotId);

/** The few for the Today tab, out of the member's own meetings. */
export const eventsForToday = (
  events: readonly MeetingEvent[],
  mySlots: ReadonlySet<number>,
  now: number,
) =>
  currentOf(events, now)
    .filter(({ slot_id }) => mySlots.has(slot_id))
    .filter(({ starts_at }) => Date.parse(starts_at) <= now + TODAY_AHEAD_MS)
    .slice(0, TODAY_LIMIT);

/** Whether any of these says more than everybody may know. */
export function hasPrivate(
  shown: readonly MeetingEvent[],
  published: readonly MeetingEvent[],
): boolean {
  const known = new Set(published.map(publicText));
  return shown.some((event) => !known.has(publicText(event)));
}

/** Who may report an event differs between readers; the rest reads the same for all. */
const publicText = (event: MeetingEvent) => JSON.stringify({ ...event, reportable: false });
