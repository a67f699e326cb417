/**
 * The meeting directory as the server publishes it, under the server's own field names, and the
 * index that everything about meetings reads. Both are never changed, only replaced as a whole.
 */

export const MEETING_FORMS = ['in_person', 'online', 'hybrid'] as const;
export type MeetingForm = (typeof MEETING_FORMS)[number];

export const AVAILABILITIES = ['closed', 'open', 'open_family'] as const;
export type Availability = (typeof AVAILABILITIES)[number];

export const MEETING_TYPES = [
  'discussion',
  'speaker',
  'steps',
  'literature',
  'topic',
  'newcomers',
  'anniversary',
  'other',
] as const;
export type MeetingType = (typeof MEETING_TYPES)[number];

export interface MeetingGroup {
  id: number;
  name: string;
  email: string;
  description: string;
  /** A code, such as "AH"; "" for none. */
  fellowship: string;
  /** The day on which an administrator last confirmed the group's data. */
  confirmed_on: string | null;
  region?: string | null;
}

export interface MeetingLocation {
  id: number;
  city: string;
  address: string;
  district: string;
  directions: string;
  map_url: string;
  latitude: number | null;
  longitude: number | null;
  accessible: 'unknown' | 'yes' | 'no';
  parking: string;
  country?: unknown;
}

/** A regular meeting of a group. */
export interface MeetingSlot {
  id: number;
  form: MeetingForm;
  /** Begins with HH:MM, on the clocks of `timezone`. */
  start_time: string;
  timezone: string;
  availability: Availability;
  meeting_type: MeetingType;
  language: string;
  platform: string;
  description: string;
  duration_minutes: number;
  online_access_available: boolean;
  group_id: number;
  location_id: number | null;
}

/** One date of a slot. */
export interface MeetingOccurrence {
  id: number;
  starts_at: string;
  ends_at: string;
  status: 'scheduled' | 'cancelled';
  /** It lies off the slot's regular day or time. */
  moved: boolean;
  note: string;
  meeting_type: MeetingType;
  availability: Availability;
  slot_id: number;
  /** Null: where the slot usually meets. */
  location_id: number | null;
}

/** Why a slot has left the directory. */
export interface MeetingNotice {
  slot_id: number;
  group_id: number;
  name: string;
  fellowship: string;
  reason: 'group_suspended' | 'group_moved' | 'group_closed' | 'slot_suspended' | 'slot_cancelled';
  note: string;
  /** The planned return of a suspended group. */
  until: string | null;
  moved_to_slot_ids: number[];
}

export interface MeetingsPublicSet {
  window_from: string;
  window_to: string;
  generated_at: string | null;
  groups: MeetingGroup[];
  locations: MeetingLocation[];
  slots: MeetingSlot[];
  occurrences: MeetingOccurrence[];
  notices: MeetingNotice[];
  confirm_stale_days: number;
}

export interface StoredMeetingsSet {
  set: MeetingsPublicSet;
  etag: string | null;
  /** When the server last delivered or confirmed the set, in epoch milliseconds. */
  checkedAt: number;
}

/** One occurrence with everything needed to show it. */
export interface MeetingEntry {
  occurrence: MeetingOccurrence;
  slot: MeetingSlot;
  group: MeetingGroup;
  location: MeetingLocation | null;
  startMs: number;
  endMs: number;
}

export interface MeetingsIndex {
  set: MeetingsPublicSet;
  groups: ReadonlyMap<number, MeetingGroup>;
  locations: ReadonlyMap<number, MeetingLocation>;
  slots: ReadonlyMap<number, MeetingSlot>;
  /** By start, then by the occurrence's id. */
  entries: readonly MeetingEntry[];
  entriesBySlot: ReadonlyMap<number, readonly MeetingEntry[]>;
  windowToMs: number;
  fellowships: readonly string[];
  /** By slot, for slots that the set no longer has. */
  notices: ReadonlyMap<number, MeetingNotice>;
  /** After so many days a group's confirmation no longer counts. */
  confirmStaleDays: number;
}
