/*
 * Serves the admin panel's requests about groups: finding them, editing their data, changing their
 * status, confirming them and reading their history. Each request that names a group first settles
 * the caller's right to it, and those that change something also pass through `adminOfOpenGroup`.
 * A change then follows one path: check the form, update the group in the directory, log the old
 * and new values, and announce it with `directoryChanged`. Where old values are needed for the
 * log, they have to be taken before the group is overwritten.
 */
import * as v from 'valibot';
import { isoTime } from '../../account/accounts';
import { Refusal } from '../../http/Answer';
import { type Call, endpoints } from '../../http/endpoints';
import { readForm, refuseFields } from '../../http/readForm';
import { directoryChanged, directoryOf } from '../../meetings/directory';
import type { Group, Slot } from '../../meetings/records';
import { plainText } from '../../plainText';
import type { World } from '../../world';
import { adminOfGroup, anyAdmin, groupBrief, groupsOf } from '../groupRights';
import { pageOf } from '../pages';
import { isMainAdminOf, signedInWithProfile } from '../rights';
import { changesPage, differences, logChange } from './changeLog';
import { editorView, groupVersion, isOverdue, needsConfirmation } from './editorView';
import { day, description, email, name, publicNote } from './formFields';
import { panelOptions } from './options';

const PER_PAGE = 20;

/**
 * Apart from the version, a field that is left out stays as it is, while a null `founded_on`
 * clears the day.
 */
const groupForm = v.object({
  version: v.string(),
  name: v.optional(name()),
  description: v.optional(description()),
  email: v.optional(email()),
  founded_on: v.optional(v.nullable(day())),
});

const statusForm = v.object({
  status: v.picklist(['active', 'suspended', 'moved', 'closed']),
  note: publicNote(),
  suspended_until: v.nullable(day()),
  moved_to_group_id: v.nullable(v.number()),
});

export const managedGroupEndpoints = endpoints({
  'GET /api/admin/meetings/options': (call) => {
    // Called for its refusal alone: the options need a signed-in member with a profile, but no
    // role.
    signedInWithProfile(call);
    return panelOptions;
  },

  'GET /api/admin/meetings/groups': (call) => {
    const { world, query } = call;
    const wanted = plainText(query.get('q') ?? '');
    // Both sides go through `plainText`, so the search compares like with like.
    const found = groupsOf(world, anyAdmin(call)).filter((group) =>
      plainText(group.name).includes(wanted),
    );
    return pageOf(call, found, PER_PAGE, (group) => managedView(world, group));
  },

  'GET /api/admin/meetings/move-targets': (call) => {
    const { world, query } = call;
    // Without a `group` parameter no id matches, and an admin gets `not_found`.
    const { group } = adminOfGroup(call, query.get('group') ?? '', 'any');
    const wanted = plainText(query.get('q') ?? '');
    const found = targetsOf(world, group).filter((other) => plainText(other.name).includes(wanted));
    // At most ten are given and nothing tells of more, so a longer list has to be narrowed with
    // `q`.
    return { results: found.slice(0, 10).map((other) => groupWithCity(world, other)) };
  },

  'GET /api/admin/meetings/groups/{group_id}': (call) => {
    const { admin, group } = adminOfGroup(call, call.path.group_id, 'any');
    return editorView(call.world, admin, group);
  },

  'PATCH /api/admin/meetings/groups/{group_id}': (call) => {
    const { world } = call;
    const { admin, group } = adminOfOpenGroup(call, call.path.group_id);
    const { version, ...changes } = readForm(call, groupForm);
    // The version covers the name, description, email and founding day only, so a status change
    // made meanwhile doesn't block this save. On a conflict the answer carries the present state,
    // from which the editor can go on.
    if (version !== groupVersion(group)) {
      throw new Refusal(409, 'version_conflict', { state: editorView(world, admin, group) });
    }
    // Has to come before the assignment below: afterwards the group would already hold the new
    // values and no difference would be found.
    logChange(world, admin, {
      groupId: group.id,
      action: 'group_update',
      changes: differences(group, changes),
    });
    Object.assign(group, changes);
    directoryChanged(world, []);
    return editorView(world, admin, group);
  },

  'POST /api/admin/meetings/groups/{group_id}/status': (call) => {
    const { world } = call;
    const { admin, group } = adminOfOpenGroup(call, call.path.group_id);
    const form = readForm(call, statusForm);
    // The target is looked up whatever the new status is, so an id that is no longer on the list
    // is refused even for a suspension. This happens before the group is touched.
    const target = targetsOf(world, group).find(({ id }) => id === form.moved_to_group_id);
    if (form.moved_to_group_id !== null && !target) {
      refuseFields({ moved_to_group_id: ['Tego mitingu nie ma już na liście.'] });
    }
    // A copy of the old values, which the log needs once the lines below have overwritten them.
    const before = statusOf(group);
    group.status = form.status;
    group.status_note = form.note;
    // The return day belongs to a suspension and the target to a move. Reopening a suspended group
    // thus clears its day even if the form still sends one.
    group.suspended_until = form.status === 'suspended' ? form.suspended_until : null;
    group.movedToGroupId = form.status === 'moved' ? (target?.id ?? null) : null;
    logChange(world, admin, {
      groupId: group.id,
      action: 'status_change',
      changes: differences(before, statusOf(group)),
    });
    // An edit of the group's data passes an empty list, but here its slots go along, as their
    // upcoming dates depend on the group's status.
    directoryChanged(world, slotsOf(world, group));
    return editorView(world, admin, group);
  },

  'POST /api/admin/meetings/groups/{group_id}/confirm': (call) => {
    const { world } = call;
    const { admin, group } = adminOfOpenGroup(call, call.path.group_id);
    // Read before it is overwritten; it is null on the first confirmation. Confirming again is
    // allowed and adds another entry to the history.
    const before = group.confirmedAt;
    group.confirmedAt = world.now();
    const confirmed_at = isoTime(group.confirmedAt);
    logChange(world, admin, {
      groupId: group.id,
      action: 'confirm',
      changes: { confirmed_at: [before === null ? null : isoTime(before), confirmed_at] },
    });
    directoryChanged(world, []);
    return { confirmed_at };
  },

  'GET /api/admin/meetings/groups/{group_id}/history': (call) => {
    // Takes the plain right to the group, so a closed group's history stays open to all its
    // admins.
    const { group } = adminOfGroup(call, call.path.group_id, 'any');
    return changesPage(call.world, group.id, call.query.get('before'));
  },
});

/** For changes: a closed group is left to main admins. */
export function adminOfOpenGroup(call: Call, groupId: string) {
  const found = adminOfGroup(call, groupId, 'any');
  // A meeting admin may close a group, but the next change they try is refused; from then on they
  // can only view it.
  if (found.group.status === 'closed' && !isMainAdminOf(found.admin, found.group)) {
    throw new Refusal(403, 'forbidden');
  }
  return found;
}

export const slotsOf = (world: World, group: Group): Slot[] =>
  directoryOf(world).slots.filter(({ group_id }) => group_id === group.id);

export function groupWithCity(world: World, group: Group) {
  const places = slotsOf(world, group).map(({ location_id }) => location_id);
  // Takes the first location in the directory's order that any of the slots uses, not that of the
  // first slot. A group without a location gets an empty city.
  const city = directoryOf(world).locations.find(({ id }) => places.includes(id))?.city ?? '';
  return { id: group.id, name: group.name, city };
}

/**
 * A group can be moved only to another active group of its own fellowship, never to itself.
 */
const targetsOf = (world: World, { id, fellowship }: Group) =>
  directoryOf(world).groups.filter(
    (other) => other.id !== id && other.fellowship === fellowship && other.status === 'active',
  );

/**
 * Builds a new object each time, so the result keeps its values when the group changes. These
 * field names are the ones that appear in the history.
 */
const statusOf = ({ status, status_note, suspended_until, movedToGroupId }: Group) => ({
  status,
  status_note,
  suspended_until,
  moved_to: movedToGroupId,
});

/**
 * One row in the list of groups, with the signs that something needs attention: an overdue return,
 * an old confirmation and the number of reports still marked new.
 */
const managedView = (world: World, group: Group) => ({
  ...groupBrief(group),
  status: group.status,
  status_note: group.status_note,
  suspended_until: group.suspended_until,
  return_overdue: isOverdue(world, group),
  confirmed_at: group.confirmedAt === null ? null : isoTime(group.confirmedAt),
  needs_confirmation: needsConfirmation(world, group),
  new_reports: directoryOf(world).reports.filter(
    ({ group_id, status }) => group_id === group.id && status === 'new',
  ).length,
});
