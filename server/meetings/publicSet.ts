/*
 * Turns the server's directory into the set that the app downloads. Slots that are active in an
 * active group are published with their dates in the window; the others can only yield a notice.
 * The views copy named fields, so a new field of a group or slot stays private until it is added
 * there.
 */
import { dayKey } from '../../src/frame/time/zonedTime';
import type {
  MeetingGroup,
  MeetingNotice,
  MeetingOccurrence,
  MeetingSlot,
  MeetingsPublicSet,
} from '../../src/meetings/records';
import { datesBetween, dayAfter, instantOf, USUAL_MINUTES } from './dates';
import { platforms } from './platforms';
import type { Directory, Group, Slot } from './records';

const WARSAW = 'Europe/Warsaw';
const WINDOW_DAYS = 28;
export const CONFIRM_STALE_DAYS = 183;

const iso = (instant: number) => new Date(instant).toISOString();

/** What everybody may see. It stays the same for a day unless the directory changes. */
export function publicSetOf(directory: Directory, now: number): MeetingsPublicSet {
  const today = dayKey(now, WARSAW);
  // The window starts at Warsaw's midnight, not at `now`, or the set would differ with each
  // request.
  const fromMs = instantOf(today, '00:00', WARSAW);
  const toMs = directory.endsAt ?? instantOf(dayAfter(today, WINDOW_DAYS), '00:00', WARSAW);
  const groups = new Map(directory.groups.map((group) => [group.id, group]));
  // Both statuses count: slot 5101 is active, but its group 51 is suspended, so it is left out. A
  // slot whose group doesn't exist is left out too.
  const isPublished = (slot: Slot) =>
    slot.status === 'active' && groups.get(slot.group_id)?.status === 'active';
  const slots = directory.slots.filter(isPublished);
  return {
    window_from: iso(fromMs),
    window_to: iso(toMs),
    generated_at: iso(directory.changedAt),
    groups: directory.groups.filter(({ status }) => status === 'active').map(groupView),
    locations: directory.locations,
    slots: slots.map(slotView),
    occurrences: slots.flatMap((slot) => occurrencesOf(slot, fromMs, toMs)),
    notices: directory.slots
      .filter((slot) => !isPublished(slot))
      .flatMap((slot) => noticeOf(directory, slot) ?? []),
    confirm_stale_days: CONFIRM_STALE_DAYS,
  };
}

const groupView = (group: Group): MeetingGroup => ({
  id: group.id,
  name: group.name,
  email: group.email,
  description: group.description,
  fellowship: group.fellowship,
  confirmed_on: group.confirmedAt === null ? null : dayKey(group.confirmedAt, WARSAW),
  region: group.region,
});

/**
 * Of `access` only its presence is told, since the link and passcode are for signed-in members.
 */
const slotView = (slot: Slot): MeetingSlot => ({
  id: slot.id,
  form: slot.form,
  start_time: slot.start_time,
  timezone: slot.timezone,
  availability: slot.availability,
  meeting_type: slot.meeting_type,
  language: slot.language,
  platform: platforms[slot.platform] ?? '',
  description: slot.description,
  duration_minutes: slot.duration_minutes ?? USUAL_MINUTES,
  online_access_available: slot.access !== null,
  group_id: slot.group_id,
  location_id: slot.location_id,
});

function occurrencesOf(slot: Slot, fromMs: number, toMs: number): MeetingOccurrence[] {
  // A moved date keeps the status "scheduled" and is marked by `moved`. `location_id` is set only
  // if the exception names another place; null doesn't mean that the slot has none.
  return datesBetween(slot, fromMs, toMs).map(({ id, startMs, endMs, exception }) => ({
    id,
    starts_at: iso(startMs),
    ends_at: iso(endMs),
    status: exception?.kind === 'cancelled' ? 'cancelled' : 'scheduled',
    moved: exception?.kind === 'moved',
    note: exception?.note ?? '',
    meeting_type: exception?.meeting_type ?? slot.meeting_type,
    availability: exception?.availability ?? slot.availability,
    slot_id: slot.id,
    location_id: exception?.location_id ?? null,
  }));
}

/** Tells those who still hold the slot as a favourite where it has gone. */
function noticeOf(directory: Directory, slot: Slot): MeetingNotice | null {
  const group = directory.groups.find(({ id }) => id === slot.group_id);
  if (!group) return null;
  const ofSlot = {
    slot_id: slot.id,
    group_id: group.id,
    name: group.name,
    fellowship: group.fellowship,
    until: null,
    moved_to_slot_ids: [],
  };
  // The group's status goes before the slot's own, as it explains the absence of all its slots.
  if (group.status !== 'active') {
    // Slot 5201 belongs to group 52, which moved to group 3, so it points to 301 and 302 but not
    // to the suspended 303. Without a `movedToGroupId` the list is empty, as no slot has null for
    // its group.
    return {
      ...ofSlot,
      reason: `group_${group.status}`,
      note: group.status_note,
      until: group.suspended_until,
      moved_to_slot_ids: directory.slots
        .filter(({ group_id, status }) => group_id === group.movedToGroupId && status === 'active')
        .map(({ id }) => id),
    };
  }
  // `publicSetOf` has already filtered such slots out; here it rules out a reason of
  // "slot_active".
  if (slot.status === 'active') return null;
  return { ...ofSlot, reason: `slot_${slot.status}`, note: slot.status_note };
}
