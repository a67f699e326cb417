/*
 * Lets a group's admins list, create, change and delete its meeting events. Each call goes through
 * `adminOfGroup`, and the three that change something also refuse a closed group. New and changed
 * content is tidied by `checkedContent`, then held against the occurrence and the group's other
 * events, and only then written, so a refusal leaves the world's list as it was. The readers'
 * endpoints use the same list and see a change at their next call.
 */
import { randomUUID } from 'node:crypto';
import { dayKey } from '../../src/frame/time/zonedTime';
import type { AdminMeetingEvent } from '../../src/meetingEvents/records/adminEvent';
import { isoTime } from '../account/accounts';
import { adminOfGroup } from '../admin/groupRights';
import { Refusal } from '../http/Answer';
import { type Call, endpoints } from '../http/endpoints';
import { readForm } from '../http/readForm';
import { directoryOf } from '../meetings/directory';
import type { Group } from '../meetings/records';
import { DAY_MS } from '../rateLimits';
import type { World } from '../world';
import { checkedContent, createForm, NO_CONTENT, patchForm } from './eventForm';
import { meetingEvents, occurrenceOf } from './meetingEvents';
import type { EventContent, EventRecord } from './records';
import { suggestionFor } from './suggestion';

const OPEN_DAYS = 60;
const MAX_PER_DATE = 3;
const MAX_PER_GROUP = 30;

const ADDRESS = '/api/admin/meetings/groups/{group_id}/events';

export const meetingEventAdminEndpoints = endpoints({
  [`GET ${ADDRESS}` as const]: (call: Call<'group_id'>) => {
    const { world, path } = call;
    const { group } = adminOfGroup(call, path.group_id, 'any');
    return {
      results: eventsOf(world, group)
        .sort((a, b) => (a.original_date < b.original_date ? -1 : 1))
        .map((event) => adminView(world, event)),
      suggestion: suggestionFor(world, group),
      founded_on_missing: group.founded_on === null,
    };
  },

  [`POST ${ADDRESS}` as const]: (call: Call<'group_id'>) => {
    const { world } = call;
    const { admin, group } = adminOfOpenGroup(call);
    const content = checkedContent(group, { ...NO_CONTENT, ...readForm(call, createForm) });
    checkOccurrence(world, group, content);
    checkOthers(eventsOf(world, group), content);
    const now = world.now();
    const event: EventRecord = {
      ...content,
      id: randomUUID(),
      groupId: group.id,
      authorId: admin.id,
      version: 1,
      createdAt: now,
      updatedAt: now,
    };
    meetingEvents(world).push(event);
    return adminView(world, event);
  },

  [`PATCH ${ADDRESS}/{event_id}` as const]: (call: Call<'group_id' | 'event_id'>) => {
    const { world } = call;
    const { group } = adminOfOpenGroup(call);
    const event = eventOf(call, group);
    const { version, ...changes } = readForm(call, patchForm);
    // The version travels as text, so 3 is compared as "3"; a form opened before another change
    // gets the present state back with its refusal.
    if (version !== String(event.version)) {
      throw new Refusal(409, 'version_conflict', { state: adminView(world, event) });
    }
    // The rules for a kind need the whole content: changing only `kind` to `other` is refused
    // while the stored title is empty.
    const content = checkedContent(group, { ...contentOf(event), ...changes });
    const others = eventsOf(world, group).filter((other) => other !== event);
    // An event that stays on its date can still have its note corrected once that meeting is over
    // or called off.
    if (!isSameDate(content, event)) checkOccurrence(world, group, content);
    checkOthers(others, content);
    changeEvent(world, event, content);
    return adminView(world, event);
  },

  [`DELETE ${ADDRESS}/{event_id}` as const]: (call: Call<'group_id' | 'event_id'>) => {
    const { group } = adminOfOpenGroup(call);
    const all = meetingEvents(call.world);
    // `eventOf` throws when there is no such event, so `indexOf` can't give -1, with which
    // `splice` would remove the last event.
    all.splice(all.indexOf(eventOf(call, group)), 1);
  },
});

/**
 * Changes the record in place and raises its version, which puts forms opened earlier out of date.
 * It checks nothing itself.
 */
export function changeEvent(world: World, event: EventRecord, changes: Partial<EventContent>) {
  Object.assign(event, changes, { version: event.version + 1, updatedAt: world.now() });
}

function adminOfOpenGroup(call: Call<'group_id'>) {
  const found = adminOfGroup(call, call.path.group_id, 'any');
  if (found.group.status === 'closed') throw new Refusal(409, 'group_closed');
  return found;
}

/**
 * A new array of the same records: sorting it leaves the world's order alone, while changing a
 * record changes the world.
 */
const eventsOf = (world: World, group: Group) =>
  meetingEvents(world).filter(({ groupId }) => groupId === group.id);

function eventOf({ world, path }: Call<'event_id'>, group: Group): EventRecord {
  const event = eventsOf(world, group).find(({ id }) => id === path.event_id.toLowerCase());
  if (!event) throw new Refusal(404, 'not_found');
  return event;
}

const contentOf = ({
  id: _id,
  groupId: _groupId,
  authorId: _authorId,
  version: _version,
  createdAt: _createdAt,
  updatedAt: _updatedAt,
  ...content
}: EventRecord): EventContent => content;

const isSameDate = (a: EventContent, b: EventContent) =>
  a.slot_id === b.slot_id && a.original_date === b.original_date;

/**
 * The slot must be the group's own, because its id comes from the form. A meeting under way still
 * counts as open, as it is the end that is compared with now.
 */
function checkOccurrence(world: World, group: Group, content: EventContent) {
  const now = world.now();
  const slot = directoryOf(world).slots.find(({ id }) => id === content.slot_id);
  const { date, state } = occurrenceOf(world, content);
  const isOpen =
    date !== null &&
    state === 'ok' &&
    slot?.group_id === group.id &&
    date.endMs > now &&
    date.startMs < now + OPEN_DAYS * DAY_MS;
  if (!isOpen) throw new Refusal(409, 'occurrence_unavailable');
}

/**
 * Two group anniversaries with the same number of years clash whatever their dates, two of a
 * member only with the same name and date. `others` leaves out the event being saved, so 2 on a
 * date let a third in and 3 don't.
 */
function checkOthers(others: EventRecord[], content: EventContent) {
  const { kind, years, first_name } = content;
  const isAdded = others.some(
    (other) =>
      other.kind === kind &&
      other.years === years &&
      (kind === 'group_anniversary' ||
        (kind === 'member_anniversary' &&
          other.first_name === first_name &&
          isSameDate(other, content))),
  );
  if (isAdded) throw new Refusal(409, 'already_exists');
  const isFull =
    others.length >= MAX_PER_GROUP ||
    others.filter((other) => isSameDate(other, content)).length >= MAX_PER_DATE;
  if (isFull) throw new Refusal(409, 'event_limit');
}

/**
 * An event whose occurrence is missing has no end to go by, so it is past from the day after its
 * original date in Warsaw.
 */
function adminView(world: World, event: EventRecord): AdminMeetingEvent {
  const { id, groupId, version, createdAt, updatedAt } = event;
  const { date, state } = occurrenceOf(world, event);
  const now = world.now();
  return {
    ...contentOf(event),
    id,
    version: String(version),
    group_id: groupId,
    starts_at: date && isoTime(date.startMs),
    ends_at: date && isoTime(date.endMs),
    occurrence_state: state,
    is_past: date ? date.endMs <= now : event.original_date < dayKey(now, 'Europe/Warsaw'),
    created_at: isoTime(createdAt),
    updated_at: isoTime(updatedAt),
  };
}
