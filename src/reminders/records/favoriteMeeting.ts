/*
 * Reads, builds and narrows the two records kept for favourite meetings: the list of favourites
 * and a copy of their dates. Stored text goes through the parsers, which drop what they can't use,
 * entry by entry. A fresh copy comes from joining the favourites with a directory index by slot
 * id, and an existing one can be cut down to the current favourites. The age check decides between
 * an offer and the copy held, by origin, etag and time of confirmation. No function here changes
 * its arguments.
 */
import * as v from 'valibot';
import { finiteNumber, parserOf, readJson } from '@/api/parser';
import { LEAD_OPTIONS, type ReminderLead } from '@/reminders/records/reminderLead';

/**
 * Counts distinct favourites that were read successfully, so broken or repeated values don't use
 * up places.
 */
export const MAX_FAVORITES = 20;
/** Offered when a reminder is switched on. */
export const DEFAULT_LEAD: ReminderLead = 60;

export interface FavoriteMeeting {
  slotId: number;
  /** Minutes before each start; null for no reminder. */
  lead: ReminderLead | null;
}

/** One dated meeting of a favourite. */
export interface MeetingsCopyEntry {
  occurrenceId: number;
  slotId: number;
  startMs: number;
  endMs: number;
  status: 'scheduled' | 'cancelled';
  moved: boolean;
  groupName: string;
  timezone: string;
}

/** The favourites' dates as the phone last knew them, so that reminders need no directory. */
export interface MeetingsCopy {
  etag: string | null;
  /** When the server last confirmed them, in epoch milliseconds. */
  checkedAt: number;
  entries: readonly MeetingsCopyEntry[];
}

/**
 * With a time of 0 and no etag, this copy counts as older than any offer that has a later time.
 */
export const EMPTY_COPY: MeetingsCopy = { etag: null, checkedAt: 0, entries: [] };

/** What the engine reads of the meeting directory's index. */
export interface OfferedMeetings {
  entriesBySlot: ReadonlyMap<
    number,
    readonly {
      startMs: number;
      endMs: number;
      occurrence: { id: number; status: 'scheduled' | 'cancelled'; moved: boolean };
      group: { name: string };
      slot: { timezone: string };
    }[]
  >;
}

export interface MeetingsOffer {
  index: OfferedMeetings;
  etag: string | null;
  checkedAt: number;
  /** The server sent or confirmed them since the app was started. */
  fromServer: boolean;
}

/**
 * A lead that is missing or no longer among the options becomes null, so the favourite survives
 * without its reminder. A bad slot id loses the whole favourite.
 */
const parseFavorite = parserOf<FavoriteMeeting>(() =>
  v.object({
    slotId: v.pipe(v.number(), v.integer()),
    lead: v.fallback(v.nullable(v.picklist(LEAD_OPTIONS)), null),
  }),
);

export function parseStoredFavorites(stored: string | null): FavoriteMeeting[] {
  const values = readJson(stored, (value) => (Array.isArray(value) ? value : null)) ?? [];
  const favorites = new Map<number, FavoriteMeeting>();
  for (const value of values) {
    if (favorites.size === MAX_FAVORITES) break;
    const favorite = parseFavorite(value);
    // The first favourite of a slot wins, even when a later duplicate has the better lead. The map
    // also keeps the stored order for the result.
    if (favorite && !favorites.has(favorite.slotId)) favorites.set(favorite.slotId, favorite);
  }
  return [...favorites.values()];
}

const parseEntry = parserOf<MeetingsCopyEntry>(() =>
  v.object({
    occurrenceId: v.pipe(v.number(), v.integer()),
    slotId: v.pipe(v.number(), v.integer()),
    startMs: finiteNumber(),
    endMs: finiteNumber(),
    status: v.picklist(['scheduled', 'cancelled']),
    moved: v.fallback(v.boolean(), false),
    groupName: v.string(),
    timezone: v.string(),
  }),
);

/**
 * Entries stay unknown here so that one bad entry can't fail the whole copy; each is parsed on its
 * own afterwards.
 */
const parseCopyShape = parserOf(() =>
  v.object({
    etag: v.fallback(v.nullable(v.string()), null),
    checkedAt: finiteNumber(),
    entries: v.array(v.unknown()),
  }),
);

export function parseMeetingsCopy(stored: string | null): MeetingsCopy | null {
  const copy = readJson(stored, parseCopyShape);
  // An entry that fails to parse turns into an empty array, which flatMap removes. A copy without
  // a finite checkedAt is null as a whole.
  return copy && { ...copy, entries: copy.entries.flatMap((entry) => parseEntry(entry) ?? []) };
}

export function buildMeetingsCopy(
  index: OfferedMeetings,
  favorites: readonly FavoriteMeeting[],
  { etag, checkedAt }: Pick<MeetingsOffer, 'etag' | 'checkedAt'>,
): MeetingsCopy {
  // The entries follow the order of the favourites, and a slot that the index doesn't know adds
  // none. Dates without finite times are left out, because JSON would store NaN as null and the
  // entry would then fail to parse.
  const entries = favorites.flatMap(({ slotId }) =>
    (index.entriesBySlot.get(slotId) ?? [])
      .filter(({ startMs, endMs }) => Number.isFinite(startMs) && Number.isFinite(endMs))
      .map(({ startMs, endMs, occurrence, group, slot }) => ({
        occurrenceId: occurrence.id,
        slotId,
        startMs,
        endMs,
        status: occurrence.status,
        moved: occurrence.moved,
        groupName: group.name,
        timezone: slot.timezone,
      })),
  );
  return { etag, checkedAt, entries };
}

export function restrictCopy(
  copy: MeetingsCopy,
  favorites: readonly FavoriteMeeting[],
): MeetingsCopy {
  const isFavorite = ({ slotId }: MeetingsCopyEntry) =>
    favorites.some((favorite) => favorite.slotId === slotId);
  return { ...copy, entries: copy.entries.filter(isFavorite) };
}

/** Whether an offer must give way to what is known already. */
export function isOlderThanCopy(
  offer: Pick<MeetingsOffer, 'etag' | 'checkedAt' | 'fromServer'>,
  other: Pick<MeetingsCopy, 'etag' | 'checkedAt'> | null,
): boolean {
  if (offer.fromServer || !other) return false;
  // Equal etags mean the same content, so the time matters only when they differ: an offer checked
  // at 100 gives way to a copy checked at 200.
  return offer.etag !== other.etag && offer.checkedAt < other.checkedAt;
}
