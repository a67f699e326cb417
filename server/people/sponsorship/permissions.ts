/*
 * Keeps, for each world, who may sponsor and through which group, and answers the requests that
 * end such a permission. The grants sit in one array per world, which givePermission and
 * takePermission change in place. The member's own route takes directly; the admin route asks for
 * an active role, then mayRevoke, and only then takes. maySponsor joins the grant with the state
 * of the account.
 */
import { accountById } from '../../account/accounts';
import type { Account } from '../../account/records';
import { activeRoles, runsGroup, signedInWithProfile } from '../../admin/rights';
import { Refusal } from '../../http/Answer';
import { endpoints } from '../../http/endpoints';
import { directoryOf } from '../../meetings/directory';
import { DAY_MS } from '../../rateLimits';
import type { World } from '../../world';
import { worldState } from '../../worldState';
import { members } from '../../worlds/members';
import { removeOffer } from './offerBook';
import { startingSponsors } from './startingSponsors';

/** That somebody may sponsor. */
interface SponsorPermission {
  id: number;
  personId: string;
  /** Through which group; null when it was granted in the panel. */
  groupId: number | null;
  grantedAt: number;
}

/**
 * Starting ids run without a gap: 1 for the first entry, then place + 2, so twelve starting
 * sponsors get 2 to 13.
 */
export const permissions = worldState(({ startedAt }): SponsorPermission[] => {
  const grantedAt = startedAt - 100 * DAY_MS;
  return [
    { id: 1, personId: members.ewa.id, groupId: 11, grantedAt },
    ...startingSponsors.map(({ id: personId }, place) => ({
      id: place + 2,
      personId,
      groupId: 1,
      grantedAt,
    })),
  ];
});

export const permissionOf = (world: World, personId: string) =>
  permissions(world).find((permission) => permission.personId === personId);

/**
 * Taking first means that a second grant replaces the earlier one instead of standing beside it.
 * The person's offer is removed on the way, even when only the group changes.
 */
export function givePermission(world: World, personId: string, groupId: number | null) {
  takePermission(world, personId);
  // One above the highest id in use, so 14 after the starting 13. The 0 makes an empty list give
  // 1, where Math.max alone would give -Infinity.
  const id = Math.max(0, ...permissions(world).map((other) => other.id)) + 1;
  permissions(world).push({ id, personId, groupId, grantedAt: world.now() });
}

/** The offer goes with it. Answers whether there was one. */
export function takePermission(world: World, personId: string): boolean {
  const all = permissions(world);
  const place = all.findIndex((permission) => permission.personId === personId);
  if (place >= 0) all.splice(place, 1);
  // Runs even when no permission was found.
  removeOffer(world, personId);
  return place >= 0;
}

/** Whoever looks after the group may take back what was granted through it. */
export function mayRevoke(world: World, admin: Account, personId: string): boolean {
  const permission = permissionOf(world, personId);
  // Nobody revokes their own permission here; that has its own route.
  if (!permission || personId === admin.id) return false;
  // A null groupId matches no group, nor does one that has left the directory. Both then fall to
  // the main admins.
  const group = directoryOf(world).groups.find(({ id }) => id === permission.groupId);
  return group
    ? runsGroup(admin, group)
    : activeRoles(admin).some(({ role }) => role === 'main_admin');
}

export const permissionEndpoints = endpoints({
  'DELETE /api/account/sponsorship/permission': (call) => {
    const { id } = signedInWithProfile(call);
    if (!takePermission(call.world, id)) throw new Refusal(404, 'not_found');
  },

  'DELETE /api/admin/sponsor-permissions/{person_id}': (call) => {
    const { world, path } = call;
    const admin = signedInWithProfile(call);
    if (activeRoles(admin).length === 0) throw new Refusal(403, 'forbidden');
    // The same 404 covers no permission and one this admin may not revoke.
    if (!mayRevoke(world, admin, path.person_id)) throw new Refusal(404, 'not_found');
    takePermission(world, path.person_id);
  },
});

/** Whoever is no longer verified may not sponsor either; the people of the town all are. */
export function maySponsor(world: World, personId: string): boolean {
  const account = accountById(world, personId);
  // A missing account gives undefined, which is not null, so townspeople without an account pass.
  // Only an account whose verifiedAt is null is turned down.
  return permissionOf(world, personId) !== undefined && account?.verifiedAt !== null;
}
