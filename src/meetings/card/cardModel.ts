/*
 * Works out what the meeting card shows from the directory index, a slot id and the current time.
 * cardModel picks one date, and the helpers turn it into texts, setting it against the slot's
 * usual values so that a deviation is named beside them. When there is no date, the usual values
 * stand alone. Nothing is remembered between calls, and the time comes in with the request, so the
 * tests can fix it.
 */
import { addMinutesToClock, isKnownTimeZone, zoneName } from '@/frame/time/zonedTime';
import { pl } from '@/text/pl';
import { regularWeekdays, timeZoneOf, weekdayOf } from '../entries/entries';
import { fullAddress } from '../entries/places';
import { dateOf, dateText, dayOf, timeRangeOf, youText } from '../entries/timeTexts';
import type {
  MeetingEntry,
  MeetingGroup,
  MeetingLocation,
  MeetingSlot,
  MeetingsIndex,
} from '../records';
import { buildDirections, type Directions, safeMapUrl } from './directions';

const WARSAW = 'Europe/Warsaw';
const MAX_UPCOMING = 5;

export interface MeetingCardModel {
  slot: MeetingSlot;
  group: MeetingGroup;
  /** The date that the card shows, if the slot has one. */
  entry: MeetingEntry | null;
  location: MeetingLocation | null;
  /**
   * True for hybrid meetings too; only purely online ones get no directions and no map link.
   */
  physical: boolean;
  directions: Directions | null;
  when: string;
  you: string;
  youSpoken: string;
  zone: string;
  /**
   * Empty when the date follows the usual pattern, and also when there is no date, since "when"
   * then holds the usual days itself.
   */
  usualWhen: string;
  mapUrl: string;
  accessible: string;
  meetingType: string;
  availability: string;
  status: string;
  usualPlace: string;
  upcoming: MeetingEntry[];
}

interface CardRequest {
  slotId: number;
  /** Null for the slot's next date. */
  occurrenceId: number | null;
  nowMs: number;
  deviceZone: string | null;
}

/** The date asked for has left the directory. */
export const occurrenceMissing = (
  index: MeetingsIndex,
  { slotId, occurrenceId }: Pick<CardRequest, 'slotId' | 'occurrenceId'>,
) => occurrenceId !== null && !findEntry(index, slotId, occurrenceId);

const entriesOf = (index: MeetingsIndex, slotId: number) => index.entriesBySlot.get(slotId) ?? [];

/**
 * A null id matches no entry, which lets cardModel fall through to the next date.
 */
const findEntry = (index: MeetingsIndex, slotId: number, occurrenceId: number | null) =>
  entriesOf(index, slotId).find(({ occurrence }) => occurrence.id === occurrenceId);

/** Null when the directory doesn't have the slot. */
export function cardModel(index: MeetingsIndex, request: CardRequest): MeetingCardModel | null {
  const { slotId, occurrenceId, nowMs } = request;
  const slot = index.slots.get(slotId);
  // A slot whose group is unknown is treated like an unknown slot: the model is null.
  const group = slot && index.groups.get(slot.group_id);
  if (!slot || !group) return null;

  // A meeting in progress still counts as upcoming; one that ends exactly now doesn't.
  const upcoming = entriesOf(index, slotId).filter(({ endMs }) => endMs > nowMs);
  // The first upcoming entry is taken as the next date, so the entries of a slot must be in order
  // of time. A requested date that doesn't exist also ends here, so callers have to ask
  // occurrenceMissing to notice it.
  const entry = findEntry(index, slotId, occurrenceId) ?? upcoming[0] ?? null;
  const usualLocation =
    (slot.location_id !== null && index.locations.get(slot.location_id)) || null;
  // A date's own location wins even when it is null; the usual place isn't put in its stead.
  const location = entry ? entry.location : usualLocation;
  const physical = slot.form !== 'online';
  return {
    slot,
    group,
    entry,
    location,
    physical,
    directions: physical ? buildDirections(location) : null,
    ...timesOf(slot, entriesOf(index, slotId), entry, request),
    mapUrl: physical && location ? safeMapUrl(location.map_url) : '',
    accessible: accessibleText(location),
    meetingType: withUsual(
      pl.meetings.meetingTypes,
      entry?.occurrence.meeting_type,
      slot.meeting_type,
    ),
    availability: withUsual(
      pl.meetings.availability,
      entry?.occurrence.availability,
      slot.availability,
    ),
    status: statusesOf(entry).join(', '),
    usualPlace:
      entry && usualLocation && location?.id !== usualLocation.id
        ? pl.meetings.card.usually(fullAddress(usualLocation))
        : '',
    upcoming: upcoming.slice(0, MAX_UPCOMING),
  };
}

function timesOf(
  slot: MeetingSlot,
  entries: readonly MeetingEntry[],
  entry: MeetingEntry | null,
  { nowMs, deviceZone }: CardRequest,
) {
  const { card, weekdays } = pl.meetings;
  // Taken from all the slot's entries, past ones included, so the usual days remain known after
  // the last date.
  const regularDays = regularWeekdays(entries);
  // A start of 18:00 and 90 minutes give "18:00-19:30". This is the form that timeRangeOf is
  // compared with below, so the two must stay alike.
  const hours = `${slot.start_time.slice(0, 5)}-${addMinutesToClock(slot.start_time, slot.duration_minutes)}`;
  const usual = card.whenValue(regularDays.map((weekday) => weekdays[weekday]).join(', '), hours);
  const zone = isKnownTimeZone(slot.timezone) ? zoneName(slot.timezone) : '';
  if (!entry) {
    const when = zone ? `${usual} (${zone})` : usual;
    return { when, you: '', youSpoken: '', zone: '', usualWhen: '' };
  }
  // All three conditions are needed: a date moved within the same weekday and hours still gets the
  // usual time beside it.
  const isUsual =
    !entry.occurrence.moved &&
    timeRangeOf(entry) === hours &&
    regularDays.includes(weekdayOf(entry));
  const you = youText(entry, deviceZone);
  // A meeting in Warsaw time needs no zone unless the phone's own time is shown as well. An
  // unknown zone leaves the text empty.
  const isZoneWorthSaying = timeZoneOf(entry) !== WARSAW || you !== '';
  return {
    when: card.whenValue(dayOf(entry, nowMs), timeRangeOf(entry)),
    you,
    youSpoken: youText(entry, deviceZone, true),
    zone: isZoneWorthSaying ? zone.charAt(0).toUpperCase() + zone.slice(1) : '',
    usualWhen: isUsual ? '' : card.usually(usual),
  };
}

function withUsual<Value extends string>(
  names: Record<Value, string>,
  shown: Value | undefined,
  usual: Value,
): string {
  // Undefined means that no date is shown. A differing value is given with the usual one, as in
  // "spikerski (zwykle: dyskusyjny)".
  if (shown === undefined || shown === usual) return names[usual];
  return pl.meetings.card.valueWithUsual(names[shown], names[usual]);
}

/**
 * Without a plain yes or no the text is empty, so missing knowledge isn't presented as a "no".
 */
function accessibleText(location: MeetingLocation | null): string {
  if (location?.accessible === 'yes') return pl.meetings.card.accessibleYes;
  return location?.accessible === 'no' ? pl.meetings.card.accessibleNo : '';
}

function statusesOf(entry: MeetingEntry | null): string[] {
  if (!entry) return [];
  const { status, moved } = entry.occurrence;
  const { cancelled: cancelledText, moved: movedText } = pl.meetings;
  // Both can apply at once, and then the cancellation comes first.
  return [status === 'cancelled' ? cancelledText : '', moved ? movedText : ''].filter(Boolean);
}

/** One of the slot's coming dates, on a line of its own. */
export function upcomingLine(entry: MeetingEntry, deviceZone: string | null, spoken = false) {
  const { occurrence, slot, location } = entry;
  const { card } = pl.meetings;
  const when = [dateText(dateOf(entry)), timeRangeOf(entry), youText(entry, deviceZone, spoken)];
  // A slot without a usual place counts here as well: any place its date has is reported as new.
  const isElsewhere = location !== null && location.id !== slot.location_id;
  // Absent parts are empty or false and drop out before joining, so no stray separators are left
  // between the rest.
  return [
    when.filter(Boolean).join(', '),
    ...statusesOf(entry),
    isElsewhere && card.newPlace(fullAddress(location)),
    occurrence.note.trim(),
  ]
    .filter(Boolean)
    .join(' - ');
}
