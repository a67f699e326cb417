/*
 * Checks decoded JSON field by field before it may be used as a MeetingsPublicSet. Checks of
 * single values build the checks of records, and isPublicSet joins these for the whole;
 * parsePublicSet runs it and then fills in fields that were left out. Links between records are
 * not compared here: buildIndex passes over an occurrence whose slot or group it can't find.
 */
import {
  type Check,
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
  isRecord,
  isText,
} from '@/api/checks';
import {
  AVAILABILITIES,
  MEETING_FORMS,
  MEETING_TYPES,
  type MeetingGroup,
  type MeetingLocation,
  type MeetingNotice,
  type MeetingOccurrence,
  type MeetingSlot,
  type MeetingsPublicSet,
} from '../records';

const DEFAULT_CONFIRM_STALE_DAYS = 183;

const isForm = isOneOf(...MEETING_FORMS);
const isAvailability = isOneOf(...AVAILABILITIES);
const isMeetingType = isOneOf(...MEETING_TYPES);
const isAccessible = isOneOf('unknown', 'yes', 'no');
const isStatus = isOneOf('scheduled', 'cancelled');
const isReason = isOneOf(
  'group_suspended',
  'group_moved',
  'group_closed',
  'slot_suspended',
  'slot_cancelled',
);
const isIdOrNull = isNullOr(isInteger);
const isDayOrNull = isNullOr(isDay);
const isNumberOrNull = isNullOr(isFiniteNumber);

/**
 * confirmed_on and region may both be absent, but only confirmed_on is filled in later, so readers
 * of region must reckon with undefined as well as null.
 */
const isGroup: Check = (value) =>
  isRecord<MeetingGroup>(value) &&
  isInteger(value.id) &&
  isText(value.name) &&
  isText(value.email) &&
  isText(value.description) &&
  isText(value.fellowship) &&
  (value.confirmed_on === undefined || isDayOrNull(value.confirmed_on)) &&
  (value.region === undefined || value.region === null || isText(value.region));

/**
 * Null coordinates are accepted: a meeting at such a place is left out of the search by distance
 * and counted there, but can still be found by its city.
 */
const isLocation: Check = (value) =>
  isRecord<MeetingLocation>(value) &&
  isInteger(value.id) &&
  isText(value.city) &&
  isText(value.address) &&
  (value.district === undefined || isText(value.district)) &&
  isText(value.directions) &&
  isText(value.map_url) &&
  isNumberOrNull(value.latitude) &&
  isNumberOrNull(value.longitude) &&
  isAccessible(value.accessible) &&
  isText(value.parking);

const isSlot: Check = (value) =>
  isRecord<MeetingSlot>(value) &&
  isInteger(value.id) &&
  isForm(value.form) &&
  isText(value.start_time) &&
  isText(value.timezone) &&
  isAvailability(value.availability) &&
  isMeetingType(value.meeting_type) &&
  isText(value.language) &&
  isText(value.platform) &&
  isText(value.description) &&
  isFiniteNumber(value.duration_minutes) &&
  isFlag(value.online_access_available) &&
  isInteger(value.group_id) &&
  isIdOrNull(value.location_id);

/**
 * Both times must be date-times because buildIndex parses them into numbers, and a NaN start would
 * upset its sorting. A null location_id makes it use the place of the slot.
 */
const isOccurrence: Check = (value) =>
  isRecord<MeetingOccurrence>(value) &&
  isInteger(value.id) &&
  isDateTime(value.starts_at) &&
  isDateTime(value.ends_at) &&
  isStatus(value.status) &&
  isFlag(value.moved) &&
  isText(value.note) &&
  isMeetingType(value.meeting_type) &&
  isAvailability(value.availability) &&
  isInteger(value.slot_id) &&
  isIdOrNull(value.location_id);

/**
 * slot_id may name a slot that the set doesn't have: buildIndex keeps just the notices whose slot
 * is gone.
 */
const isNotice: Check = (value) =>
  isRecord<MeetingNotice>(value) &&
  isInteger(value.slot_id) &&
  isInteger(value.group_id) &&
  isText(value.name) &&
  isText(value.fellowship) &&
  isReason(value.reason) &&
  isText(value.note) &&
  isDayOrNull(value.until) &&
  isListOf(isInteger)(value.moved_to_slot_ids);

const isPublicSet: Check = (value) =>
  isRecord<MeetingsPublicSet>(value) &&
  isDateTime(value.window_from) &&
  isDateTime(value.window_to) &&
  isNullOr(isDateTime)(value.generated_at) &&
  isListOf(isGroup)(value.groups) &&
  isListOf(isLocation)(value.locations) &&
  isListOf(isSlot)(value.slots) &&
  isListOf(isOccurrence)(value.occurrences) &&
  isMissingOr(isListOf(isNotice))(value.notices) &&
  isMissingOr(isPositiveInteger)(value.confirm_stale_days);

/** Accepts a set as a whole, with what it may leave out filled in, or not at all. */
export function parsePublicSet(value: unknown): MeetingsPublicSet | null {
  // One bad record refuses everything: a group confirmed on 2025-02-30 makes the service answer
  // "rejected" and keep the set in hand.
  if (!isPublicSet(value)) return null;
  // The type promises fields that may still be missing at this point, such as notices; the object
  // returned below makes the promise true.
  const set = value as MeetingsPublicSet;
  // Groups and locations are copied only where a field is missing and otherwise passed on as the
  // same objects; the value given is not changed.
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
