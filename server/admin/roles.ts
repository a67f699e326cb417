/*
 * Lets members see and resign their roles, and lets main admins appoint, remove and restore the
 * meeting admins of a group. Roles live inside the accounts, so a group's admins are found by
 * searching the accounts for meeting_admin roles that name the group. A role starts active, turns
 * revoked by resignation or removal, and turns expired when its holder loses their verification.
 * Revoked roles can be replaced by a new grant, while expired ones come back through restore.
 */
import * as v from 'valibot';
import { accounts, isBlocked, isoTime } from '../account/accounts';
import { profileView } from '../account/profile';
import type { Account, Role } from '../account/records';
import { signedIn } from '../account/sessions';
import { Answer, Refusal } from '../http/Answer';
import { endpoints, read } from '../http/endpoints';
import type { Group } from '../meetings/records';
import { plainText } from '../plainText';
import type { World } from '../world';
import { adminOfGroup, anyAdmin, groupBrief, groupsOf, roleView } from './groupRights';
import { handleCode, personByCode, refuseUnfit } from './handleCodes';
import { pageOf } from './pages';

import { verify } from './verifications';

const GROUPS_PER_PAGE = 20;

/**
 * Both fields point at the live records in the accounts, so a status set through a grant changes
 * the account itself.
 */
interface Grant {
  person: Account;
  role: Role;
}

/** Everybody who is or was an admin of the group. */
const grantsOf = (world: World, { id }: Group): Grant[] =>
  accounts(world).flatMap((person) =>
    person.roles
      .filter(({ role, group }) => role === 'meeting_admin' && group?.id === id)
      .map((role) => ({ person, role })),
  );

function grantOf(world: World, group: Group, grantId: string): Grant {
  const grant = grantsOf(world, group).find(({ role }) => String(role.id) === grantId);
  if (!grant) throw new Refusal(404, 'not_found');
  return grant;
}

/** A role that was taken back gives way to the new one. */
export function makeMeetingAdmin(world: World, person: Account, group: Group): Grant {
  // Ids are counted across the roles of all accounts, because a grant is looked up by its id
  // without naming the person. The 0 below makes the first id 1 when nobody has a role yet.
  const ids = accounts(world).flatMap(({ roles }) => roles.map(({ id }) => id));
  const role: Role = {
    id: Math.max(0, ...ids) + 1,
    role: 'meeting_admin',
    status: 'active',
    group: groupBrief(group),
    scope_fellowship: null,
    scope_region: null,
    granted_at: isoTime(world.now()),
  };
  // Drops whatever this person held for the group, so one person doesn't appear twice among its
  // admins. Roles without a group match no group id and stay.
  person.roles = [...person.roles.filter((other) => other.group?.id !== group.id), role];
  return { person, role };
}

function grantView({ person, role }: Grant) {
  // An active status alone doesn't mean that the role works: a blocked or unverified holder gets
  // works: false.
  const frozen = isBlocked(person);
  return {
    id: role.id,
    display_name: profileView(person).display_name,
    status: role.status,
    works: role.status === 'active' && !frozen && person.verifiedAt !== null,
    frozen,
    granted_at: role.granted_at,
  };
}

export const roleEndpoints = endpoints({
  'GET /api/account/roles': (call) => ({
    roles: signedIn(call).account.roles.map((role) => roleView(call.world, role)),
  }),

  'POST /api/account/roles/{grant_id}/resign': (call) => {
    const own = signedIn(call).account.roles.find(({ id }) => String(id) === call.path.grant_id);
    // An expired role can still be resigned; a revoked one answers like an unknown id.
    if (!own || own.status === 'revoked') throw new Refusal(404, 'not_found');
    own.status = 'revoked';
  },

  'GET /api/admin/groups': (call) => {
    const wanted = plainText(call.query.get('q') ?? '');
    const groups = groupsOf(call.world, anyAdmin(call));
    const found = groups.filter(({ name }) => plainText(name).includes(wanted));
    return pageOf(call, found, GROUPS_PER_PAGE, groupBrief);
  },

  'GET /api/admin/groups/{group_id}/admins': (call) => {
    const { group } = adminOfGroup(call, call.path.group_id, 'main');
    return grantsOf(call.world, group).map(grantView);
  },

  'POST /api/admin/groups/{group_id}/admins': (call) => {
    const { world } = call;
    const form = read(call, v.object({ ...handleCode.entries, verify: v.boolean() }));
    const { admin, group } = adminOfGroup(call, call.path.group_id, 'main');
    const person = personByCode(world, admin, form.code);
    refuseUnfit(admin, person);
    // A revoked grant passes both checks below and is replaced. An expired one must go through
    // restore, which keeps its id and granted_at.
    const earlier = grantsOf(world, group).find((grant) => grant.person === person)?.role.status;
    if (earlier === 'active') throw new Refusal(409, 'already_admin');
    if (earlier === 'expired') throw new Refusal(409, 'role_expired');
    // Verifying comes after the refusals above, so a refused call doesn't leave the person
    // verified.
    if (person.verifiedAt === null) {
      if (!form.verify) throw new Refusal(409, 'not_verified');
      verify(world, person, group.id);
    }
    return new Answer(201, grantView(makeMeetingAdmin(world, person, group)));
  },

  'DELETE /api/admin/groups/{group_id}/admins/{grant_id}': (call) => {
    const { group } = adminOfGroup(call, call.path.group_id, 'main');
    const { role } = grantOf(call.world, group, call.path.grant_id);
    if (role.status === 'revoked') throw new Refusal(404, 'not_found');
    role.status = 'revoked';
  },

  'POST /api/admin/groups/{group_id}/admins/{grant_id}/restore': (call) => {
    const { group } = adminOfGroup(call, call.path.group_id, 'main');
    const grant = grantOf(call.world, group, call.path.grant_id);
    if (grant.role.status !== 'expired') throw new Refusal(409, 'not_expired');
    // A new verification doesn't revive expired roles by itself: the person is verified first,
    // then the role is restored.
    if (grant.person.verifiedAt === null) throw new Refusal(409, 'not_verified');
    grant.role.status = 'active';
    return grantView(grant);
  },
});
