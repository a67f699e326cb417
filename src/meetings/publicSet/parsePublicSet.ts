import type {
  MeetingGroup,
  MeetingLocation,
  MeetingNotice,
  MeetingOccurrence,
  MeetingSlot,
  MeetingsPublicSet,
} from '../records';
import {
  isDateTime,
  isDay,
  isFiniteNumber,
  isFlag,
  isInteger,
  isListOf,
  isMissingOr,
  isNullOr,
  isOneOf,
  isPositiveInteger,
  isRecordOf,
  isText,
} from './checks';

const DEFAULT_CONFIRM_STALE_DAYS = 183;

const isAvailability = isOneOf('closed', 'open', 'open_family');
const isMeetingType = isOneOf(
  'discussion',
  'speaker',
  'steps',
  'literature',
  'topic',
  'newcomers',
  'anniversary',
  'other',
);

const isGroup = isRecordOf<MeetingGroup>({
  id: isInteger,
  name: isText,
  email: isText,
  description: isText,
  fellowship: isText,
  confirmed_on: isMissingOr(isNullOr(isDay)),
  region: isMissingOr(isNullOr(isText)),
});

const isLocation = isRecordOf<Omit<MeetingLocation, 'country'>>({
  id: isInteger,
  city: isText,
  address: isText,
  district: isMissingOr(isText),
  directions: isText,
  map_url: isText,
  latitude: isNullOr(isFiniteNumber),
  longitude: isNullOr(isFiniteNumber),
  accessible: isOneOf('unknown', 'yes', 'no'),
  parking: isText,
});

const isSlot = isRecordOf<MeetingSlot>({
  id: isInteger,
  form: isOneOf('in_person', 'online', 'hybrid'),
  start_time: isText,
  timezone: isText,
  availability: isAvailability,
  meeting_type: isMeetingType,
  language: isText,
  platform: isText,
  description: isText,
  duration_minutes: isFiniteNumber,
  online_access_available: isFlag,
  group_id: isInteger,
  location_id: isNullOr(isInteger),
});

const isOccurrence = isRecordOf<MeetingOccurrence>({
  id: isInteger,
  starts_at: isDateTime,
  ends_at: isDateTime,
  status: isOneOf('scheduled', 'cancelled'),
  moved: isFlag,
  note: isText,
  meeting_type: isMeetingType,
  availability: isAvailability,
  slot_id: isInteger,
  location_id: isNullOr(isInteger),
});

const isNotice = isRecordOf<MeetingNotice>({
  slot_id: isInteger,
  group_id: isInteger,
  name: isText,
  fellowship: isText,
  reason: isOneOf(
    'group_suspended',
    'group_moved',
    'group_closed',
    'slot_suspended',
    'slot_cancelled',
  ),
  note: isText,
  until: isNullOr(isDay),
  moved_to_slot_ids: isListOf(isInteger),
});

const isPublicSet = isRecordOf<MeetingsPublicSet>({
  window_from: isDateTime,
  window_to: isDateTime,
  generated_at: isNullOr(isDateTime),
  groups: isListOf(isGroup),
  locations: isListOf(isLocation),
  slots: isListOf(isSlot),
  occurrences: isListOf(isOccurrence),
  notices: isMissingOr(isListOf(isNotice)),
  confirm_stale_days: isMissingOr(isPositiveInteger),
});

/** Accepts a set as a whole, with what it may leave out filled in, or not at all. */
export function parsePublicSet(value: unknown): MeetingsPublicSet | null {
  if (!isPublicSet(value)) return null;
  const set = value as MeetingsPublicSet;
  return {
    ...set,
    groups: set.groups.map((group) =>
      group.confirmed_on === undefined ? { ...group, confirmed_on: null } : group,
    ),
    locations: set.locations.map((location) =>
      location.district === undefined ? { ...location, district: '' } : location,
    ),
    notices: set.notices ?? [],
    confirm_stale_days: set.confirm_stale_days ?? DEFAULT_CONFIRM_STALE_DAYS,
  };
}
