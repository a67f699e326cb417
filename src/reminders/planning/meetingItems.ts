import { formatClock, isKnownTimeZone, zoneName } from '@/frame/time/zonedTime';
import type {
  FavoriteMeeting,
  MeetingsCopy,
  MeetingsCopyEntry,
  OfferedMeetings,
} from '@/reminders/records/favoriteMeeting';
import type { ReminderLead } from '@/reminders/records/reminderLead';
import { pl } from '@/text/pl';
import { datePlacement } from './datePlacement';
import { type DateItem, fingerprint, meetingItemId } from './notificationItem';
import { contentOf } from './reminderItems';

const texts = pl.meetings.favorites;

const MINUTE_MS = 60_000;
const MAX_MEETING_ITEMS = 30;
/** All of the engine's notifications; a phone refuses more than a few hundred of an app. */
const MAX_TOTAL_ITEMS = 100;

interface MeetingTarget {
  items: DateItem[];
  /** When there is no room for all: the time of the last one that has it. */
  truncatedUntilMs: number | null;
  /** The slots of those left out. */
  excludedSlots: number[];
}

interface Surroundings {
  scheduledIds?: ReadonlySet<string>;
  /** How many other notifications share the room. */
  otherItems?: number;
  /** Scheduled or on display. */
  seenIds?: ReadonlySet<string>;
}

function meetingContent(entry: MeetingsCopyEntry, reveal: boolean) {
  const { startMs, timezone, groupName } = entry;
  const clock = formatClock(startMs, timezone);
  const title = isKnownTimeZone(timezone)
    ? texts.notificationFull(clock, zoneName(timezone))
    : texts.notificationFullLegacy(clock);
  return contentOf(reveal, groupName, title);
}

export function buildMeetingTarget(
  favorites: readonly FavoriteMeeting[],
  copy: MeetingsCopy | null,
  nowMs: number,
  reveal: boolean,
  { scheduledIds = new Set(), otherItems = 0, seenIds = new Set() }: Surroundings = {},
): MeetingTarget {
  const all = favorites.flatMap(({ slotId, lead }) =>
    lead === null
      ? []
      : (copy?.entries ?? [])
          .filter((entry) => entry.slotId === slotId)
          .filter(({ status, endMs }) => status === 'scheduled' && endMs > nowMs)
          .map((entry) => meetingItem(entry, lead, nowMs, reveal, seenIds)),
  );
  const placed = (placement: string) =>
    all.filter(({ atMs }) => datePlacement(atMs, nowMs) === placement);
  const past = placed('past');
  const future = placed('future').sort(
    (a, b) => a.atMs - b.atMs || a.meeting.occurrenceId - b.meeting.occurrenceId,
  );

  const held = past.filter(({ id }) => scheduledIds.has(id)).length;
  const room = Math.max(0, Math.min(MAX_MEETING_ITEMS, MAX_TOTAL_ITEMS - otherItems) - held);
  const kept = future.slice(0, room);
  const leftOut = future.slice(room);
  return {
    items: [...past, ...kept],
    truncatedUntilMs: leftOut.length > 0 ? (kept.at(-1)?.atMs ?? null) : null,
    excludedSlots: [...new Set(leftOut.map(({ meeting }) => meeting.slotId))],
  };
}

type MeetingItem = DateItem & Required<Pick<DateItem, 'meeting'>>;

function meetingItem(
  entry: MeetingsCopyEntry,
  lead: ReminderLead,
  nowMs: number,
  reveal: boolean,
  seenIds: ReadonlySet<string>,
): MeetingItem {
  const { slotId, occurrenceId, startMs, timezone } = entry;
  const atMs = startMs - lead * MINUTE_MS;
  const withContent = (content: ReturnType<typeof contentOf>): MeetingItem => {
    const { channelId, title, body } = content;
    const print = fingerprint(atMs, lead, reveal, channelId, title, body);
    const id = meetingItemId(slotId, occurrenceId, print);
    const meeting = { slotId, occurrenceId };
    return { id, reminderId: '', kind: 'date', atMs, meeting, ...content };
  };
  const content = meetingContent(entry, reveal);
  if (reveal && atMs <= nowMs) {
    // Older versions of the app left the zone out of the title. What they have rung stays on display.
    const shortTitle = texts.notificationFullLegacy(formatClock(startMs, timezone));
    const older = withContent({ ...content, title: shortTitle });
    if (seenIds.has(older.id)) return older;
  }
  return withContent(content);
}

/** Whether a reminder switched on now comes too late for the nearest meeting. */
export function nearestReminderPassed(
  index: OfferedMeetings,
  slotId: number,
  lead: number,
  nowMs: number,
): boolean {
  const nearest = index.entriesBySlot
    .get(slotId)
    ?.find(({ occurrence, endMs }) => occurrence.status === 'scheduled' && endMs > nowMs);
  return nearest !== undefined && nearest.startMs - lead * MINUTE_MS <= nowMs;
}
