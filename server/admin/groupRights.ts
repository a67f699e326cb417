import type { Account, Role } from '../account/records';
import { Refusal } from '../http/Answer';
import type { Call } from '../http/endpoints';
import { directoryOf } from '../meetings/directory';
import type { Group } from '../meetings/records';
import type { World } from '../world';
import { activeRoles, isMainAdminOf, runsGroup, signedInWithProfile } from './rights';

/** Whose call this is, when they hold any role. */
export function anyAdmin(call: Call): Account {
  const account = signedInWithProfile(call);
  if (activeRoles(account).length === 0) throw new Refusal(403, 'forbidden');
  return account;
}

const isMeetingAdminOf = (account: Account, { id }: Group) =>
  activeRoles(account).some(({ role, group }) => role === 'meeting_admin' && group?.id === id);

const RIGHTS = { main: isMainAdminOf, meeting: isMeetingAdminOf, any: runsGroup };

/** The caller and the group, when the caller holds the role that this takes for this group. */
export function adminOfGroup(call: Call, groupId: string | number, role: keyof typeof RIGHTS) {
  const admin = anyAdmin(call);
  const group = directoryOf(call.world).groups.find(({ id }) => String(id) === String(groupId));
  if (!group) throw new Refusal(404, 'not_found');
  if (!RIGHTS[role](admin, group)) throw new Refusal(403, 'forbidden');
  return { admin, group };
}

/** Every group that the account looks after, by name. */
export const groupsOf = (world: World, account: Account): Group[] =>
  directoryOf(world)
    .groups.filter((group) => runsGroup(account, group))
    .sort((a, b) => a.name.localeCompare(b.name, 'pl'));

export const groupBrief = ({ id, name, fellowship, region, status }: Group) => ({
  id,
  name,
  fellowship,
  region: region === null ? null : { code: region, name: region },
  status,
});

/** A role names its group as it is called today. */
export function roleView(world: World, role: Role): Role {
  const group = directoryOf(world).groups.find(({ id }) => id === role.group?.id);
  return group ? { ...role, group: groupBrief(group) } : role;
}
