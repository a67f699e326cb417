/*
 * Records which group vouches for a member, and lets admins verify members, list them and take a
 * verification back. The fact is split in two: the account's verifiedAt says whether somebody is
 * verified, and the list here says through which group. Taking back clears the account's part and
 * leaves the record, so readers must go through the joined view, which skips people without a
 * verifiedAt. Active roles expire in the same step.
 */
import * as v from 'valibot';
import { accountById, isoTime } from '../account/accounts';
import { profileView } from '../account/profile';
import type { Account } from '../account/records';
import { Answer, Refusal } from '../http/Answer';
import { endpoints, read } from '../http/endpoints';
import type { World } from '../world';
import { worldState } from '../worldState';
import { members } from '../worlds/members';
import { adminOfGroup, anyAdmin } from './groupRights';
import { handleCode, personByCode, refuseUnfit } from './handleCodes';
import { pageOf } from './pages';
import { activeRoles } from './rights';

/** Which group knows a member; whether they are verified stands in their account. */
interface Verification {
  id: number;
  accountId: string;
  groupId: number;
}

const VERIFIED_PER_PAGE = 50;

const verifications = worldState((): Verification[] => [
  { id: 1, accountId: members.marek.id, groupId: 1 },
  { id: 2, accountId: members.ewa.id, groupId: 11 },
  { id: 3, accountId: members.halina.id, groupId: 11 },
  { id: 4, accountId: members.piotr.id, groupId: 4 },
]);

/**
 * Replaces any earlier record of the person, so a member belongs to one group at a time and the
 * latest group wins. The list is refilled in place, because the world's state holds that same
 * array.
 */
export function verify(world: World, person: Account, groupId: number) {
  const known = verifications(world).filter(({ accountId }) => accountId !== person.id);
  // Counts the record about to be dropped too, so the new id differs from it. With the four
  // starting records, verifying ewa again removes id 2 and adds id 5.
  const id = Math.max(0, ...verifications(world).map((other) => other.id)) + 1;
  verifications(world).splice(0, Infinity, ...known, { id, accountId: person.id, groupId });
  person.verifiedAt = world.now();
}

/** Only a verified member may look after meetings: with the verification the roles run out. */
function takeBack(admin: Account, person: Account) {
  const roles = activeRoles(person);
  const isMainAdmin = (account: Account) =>
    activeRoles(account).some(({ role }) => role === 'main_admin');
  // Somebody without active roles passes for any admin who gets this far. A meeting admin's
  // verification can be taken back by a main admin, and a main admin's by nobody. The refusal
  // comes before the first change, so nothing is left half done.
  if (roles.length > 0 && (isMainAdmin(person) || !isMainAdmin(admin))) {
    throw new Refusal(409, 'target_has_roles');
  }
  person.verifiedAt = null;
  for (const role of roles) role.status = 'expired';
}

const verifiedBy = (world: World, groupId: number) =>
  verifications(world)
    .filter((verification) => verification.groupId === groupId)
    .flatMap(({ id, accountId }) => {
      // Leaves out records whose account is gone or whose verification was taken back.
      const person = accountById(world, accountId);
      return person?.verifiedAt ? [{ id, person, verifiedAt: person.verifiedAt }] : [];
    })
    .sort((a, b) => b.verifiedAt - a.verifiedAt);

export const verificationEndpoints = endpoints({
  'POST /api/admin/verifications': (call) => {
    const { world } = call;
    const { code, via_group } = read(
      call,
      v.object({ ...handleCode.entries, via_group: v.number() }),
    );
    const { admin, group } = adminOfGroup(call, via_group, 'any');
    const person = personByCode(world, admin, code);
    refuseUnfit(admin, person);
    if (person.verifiedAt !== null) throw new Refusal(409, 'already_verified');
    verify(world, person, group.id);
    return new Answer(201, {
      display_name: profileView(person).display_name,
      verified_at: isoTime(world.now()),
    });
  },

  'POST /api/admin/verifications/revoke': (call) => {
    // No group is involved here: the code identifies the member, whichever group verified them.
    const admin = anyAdmin(call);
    const person = personByCode(call.world, admin, read(call, handleCode).code);
    if (person.id === admin.id) throw new Refusal(409, 'self_target');
    if (person.verifiedAt === null) throw new Refusal(409, 'not_verified');
    takeBack(admin, person);
  },

  'GET /api/admin/groups/{group_id}/verified': (call) => {
    const { group } = adminOfGroup(call, call.path.group_id, 'meeting');
    return pageOf(call, verifiedBy(call.world, group.id), VERIFIED_PER_PAGE, (verified) => ({
      id: verified.id,
      display_name: profileView(verified.person).display_name,
      verified_at: isoTime(verified.verifiedAt),
    }));
  },

  'DELETE /api/admin/groups/{group_id}/verified/{verification_id}': (call) => {
    const { admin, group } = adminOfGroup(call, call.path.group_id, 'meeting');
    // Searches the joined view, so a verification of another group, or one already taken back,
    // answers with 404.
    const verified = verifiedBy(call.world, group.id).find(
      ({ id }) => String(id) === call.path.verification_id,
    );
    if (!verified) throw new Refusal(404, 'not_found');
    if (verified.person.id === admin.id) throw new Refusal(409, 'self_target');
    takeBack(admin, verified.person);
  },
});
