/*
 * Turns a group and its slots into what the admin's editor shows, worked out from the directory on
 * each request without changing anything. Along with the data go version hashes, by which a save
 * can tell that somebody else has edited in the meantime, and the nearest dates, which can be
 * cancelled or restored. Access details and coordinates are reduced to hints about what is on
 * record.
 */
import { dayKey } from '../../../src/frame/time/zonedTime';
import { isoTime } from '../../account/accounts';
import type { Account } from '../../account/records';
import { datesBetween } from '../../meetings/dates';
import { directoryOf } from '../../meetings/directory';
import { CONFIRM_STALE_DAYS } from '../../meetings/publicSet';
import type { Access, Directory, Group, Slot } from '../../meetings/records';
import { DAY_MS } from '../../rateLimits';
import { hashOf } from '../../secrets';
import type { World } from '../../world';
import { groupBrief } from '../groupRights';
import { isMainAdminOf } from '../rights';
import { ruleText } from './ruleText';

const UPCOMING_DAYS = 60;
/** A group that meets all day long would fill the phone with them. */
const UPCOMING_MAX = 8;

/** All that an admin sees of a group and its slots. */
export const editorView = (world: World, admin: Account, group: Group) => ({
  group: groupView(world, admin, group),
  slots: directoryOf(world)
    .slots.filter(({ group_id }) => group_id === group.id)
    .map((slot) => slotView(world, group, slot)),
});

/** Changes with the group's own data only: whoever edits that needn't mind its status. */
export const groupVersion = ({ name, description, email, founded_on }: Group) =>
  hashOf(JSON.stringify([name, description, email, founded_on]));

/** The same for a slot, which single dates leave as it is. */
export function slotVersion({ locations }: Directory, slot: Slot): string {
  // Cancelling or moving a date while somebody has the form open therefore doesn't count as a
  // conflict.
  const { exceptions: _, ...own } = slot;
  // The location's own data is part of the hash, so editing a shared location changes the version
  // of every slot that uses it.
  return hashOf(JSON.stringify([own, locations.find(({ id }) => id === slot.location_id)]));
}

/**
 * A group that was never confirmed needs it straight away; otherwise the confirmation has to be
 * older than the limit, not just equal to it.
 */
export const needsConfirmation = (world: World, { confirmedAt }: Group) =>
  confirmedAt === null || world.now() - confirmedAt > CONFIRM_STALE_DAYS * DAY_MS;

/**
 * The last day still belongs to the suspension: a group suspended until the 10th is overdue from
 * the 11th, by Warsaw time. The days are compared as strings, so both must put the year first and
 * keep leading zeros.
 */
export const isOverdue = (world: World, { status, suspended_until }: Group) =>
  status === 'suspended' &&
  suspended_until !== null &&
  suspended_until < dayKey(world.now(), 'Europe/Warsaw');

function groupView(world: World, admin: Account, group: Group) {
  // Looked up by id on each request, so the editor shows the target's present name, or null if
  // there is no such group.
  const target = directoryOf(world).groups.find(({ id }) => id === group.movedToGroupId);
  return {
    ...groupBrief(group),
    version: groupVersion(group),
    description: group.description,
    email: group.email,
    founded_on: group.founded_on,
    status_note: group.status_note,
    suspended_until: group.suspended_until,
    moved_to: target ? { id: target.id, name: target.name } : null,
    confirmed_at: group.confirmedAt === null ? null : isoTime(group.confirmedAt),
    needs_confirmation: needsConfirmation(world, group),
    can_reopen: isMainAdminOf(admin, group),
  };
}

function slotView(world: World, group: Group, slot: Slot) {
  const directory = directoryOf(world);
  // Slots without a location all have null here and so match each other, which is why
  // `shared_location` below also asks for a location.
  const isShared = directory.slots.some(
    ({ id, location_id }) => id !== slot.id && location_id === slot.location_id,
  );
  // A daily rule has no simple form and is given only as text. Cancelled dates are left out of
  // `exceptions`, since `upcoming` shows them with their status.
  return {
    id: slot.id,
    version: slotVersion(directory, slot),
    form: slot.form,
    recurrence_simple: slot.recurrence.pattern === 'daily' ? null : slot.recurrence,
    recurrence_text: ruleText(slot.recurrence),
    start_time: slot.start_time,
    duration_minutes: slot.duration_minutes,
    ends_on: slot.ends_on,
    timezone: slot.timezone,
    availability: slot.availability,
    meeting_type: slot.meeting_type,
    language: slot.language,
    platform: slot.platform,
    description: slot.description,
    status: slot.status,
    location: locationView(directory, slot),
    shared_location: slot.location_id !== null && isShared,
    access: accessFlags(slot.access),
    rules: [],
    exceptions: slot.exceptions
      .filter(({ kind }) => kind !== 'cancelled')
      .map(({ date, kind, note, new_date = null, new_time = null }) => ({
        date,
        kind,
        note,
        new_date,
        new_time,
      })),
    upcoming: upcomingOf(world, group, slot),
  };
}

function locationView({ locations }: Directory, { location_id }: Slot) {
  const location = locations.find(({ id }) => id === location_id);
  if (!location) return null;
  // The coordinates are taken out of what is sent; the status only tells whether a latitude is
  // known.
  const { latitude, longitude: _, ...shown } = location;
  return { ...shown, coordinates_status: latitude === null ? 'candidate' : 'verified' };
}

/** Tells what is there without showing it. */
export const accessFlags = (access: Partial<Access> | null) => ({
  join_url_host: access?.join_url ? new URL(access.join_url).host : '',
  has_meeting_id: Boolean(access?.meeting_id),
  has_passcode: Boolean(access?.passcode),
  has_contact_phone: Boolean(access?.contact_phone),
});

function upcomingOf(world: World, group: Group, slot: Slot) {
  const now = world.now();
  // While the group or the slot isn't active, there are no dates to cancel or restore.
  if (group.status !== 'active' || slot.status !== 'active') return [];
  // Dates that have already begun are dropped before the limit is applied, so they take none of
  // the eight places. Cancelled ones stay in and do take a place, because otherwise nobody could
  // restore them from this list. A daily slot has about sixty dates in this span, of which eight
  // are shown.
  return datesBetween(slot, now, now + UPCOMING_DAYS * DAY_MS)
    .filter(({ startMs }) => startMs > now)
    .slice(0, UPCOMING_MAX)
    .map(({ id, startMs, regularDay, exception }) => {
      const isCancelled = exception?.kind === 'cancelled';
      return {
        occurrence_id: id,
        starts_at: isoTime(startMs),
        original_date: regularDay,
        status: isCancelled ? 'cancelled' : 'scheduled',
        cancellable: !isCancelled,
        restorable: isCancelled,
      };
    });
}
