/*
 * Decides where an account may publish announcements and whose it may withdraw. Outside groups,
 * both answers come from the account's active main_admin roles, matched against the target's
 * fellowship and region. For a group, the group is first looked up in the directory and then
 * judged by the rules of the admin feature. The list of places to publish asks the same question
 * for each candidate place, so it can't drift from what covers allows.
 */
import type { Account, Role } from '../account/records';
import { groupsOf } from '../admin/groupRights';
import { activeRoles, isMainAdminOf, runsGroup } from '../admin/rights';
import { directoryOf } from '../meetings/directory';
import type { World } from '../world';
import { fellowships } from '../worlds/fellowships';
import type { Target } from './records';

const mainRoles = (account: Account) =>
  activeRoles(account).filter(({ role }) => role === 'main_admin');

/** A role for one fellowship or region doesn't reach what is for all of them. */
const reaches = ({ scope_fellowship, scope_region }: Role, { fellowship, region }: Target) =>
  (scope_fellowship === null || scope_fellowship === fellowship) &&
  (scope_region === null || scope_region.code === region);

const groupOf = (world: World, { groupId }: Target) =>
  directoryOf(world).groups.find(({ id }) => id === groupId);

/** Whether the account may publish there, and change what others have published. */
export function covers(world: World, account: Account, target: Target): boolean {
  // One role must match both parts by itself. A role for AH with no region reaches AH in
  // pomorskie, but not pomorskie as a whole, where the target's fellowship is null.
  if (target.scope !== 'group') return mainRoles(account).some((role) => reaches(role, target));
  const group = groupOf(world, target);
  return group !== undefined && runsGroup(account, group);
}

export function mayWithdraw(world: World, account: Account, target: Target): boolean {
  if (target.scope !== 'group') return covers(world, account, target);
  const group = groupOf(world, target);
  // Stricter than publishing: running the group is not what counts here, but being its main admin.
  // A group that is not in the directory gives false.
  return group !== undefined && isMainAdminOf(account, group);
}

/** Everywhere the account may publish. */
export function targetsOf(world: World, account: Account) {
  // Regions are known only through the groups that lie in them; a group without one adds nothing,
  // and the Set drops repeats.
  const regions = new Set(directoryOf(world).groups.flatMap(({ region }) => region ?? []));
  const may = (scope: Target['scope'], fellowship: string | null, region: string | null) =>
    covers(world, account, { scope, fellowship, region, groupId: null });
  return {
    global: may('global', null, null),
    fellowships: fellowships.filter(({ code }) => may('fellowship', code, null)),
    regions: [...regions]
      .map((region) => ({
        code: region,
        name: region,
        without_fellowship: may('region', null, region),
        fellowships: fellowships
          .map(({ code }) => code)
          .filter((code) => may('region', code, region)),
      }))
      .filter((region) => region.without_fellowship || region.fellowships.length > 0),
    groups_hint: groupsOf(world, account).length > 0,
  };
}
