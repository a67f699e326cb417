/*
 * Lets an admin permit a member to act as a sponsor, and lists the sponsors whom a group has
 * permitted. The member is identified by the code they show, and the permission is stored with the
 * group through which it was given. The list reads those permissions back, adding a name and
 * whether the person has an offer.
 */
import * as v from 'valibot';
import { accountById, isoTime } from '../account/accounts';
import { profileView } from '../account/profile';
import { Answer, Refusal } from '../http/Answer';
import { endpoints, read } from '../http/endpoints';
import { offerOf } from '../people/sponsorship/offerBook';
import { givePermission, permissionOf, permissions } from '../people/sponsorship/permissions';
import { startingSponsors } from '../people/sponsorship/startingSponsors';
import type { World } from '../world';
import { adminOfGroup, groupBrief } from './groupRights';
import { handleCode, personByCode, refuseUnfit } from './handleCodes';

const PER_PAGE = 20;

/** Some sponsors of the town have no account to sign in with. */
function nameOf(world: World, personId: string): string {
  // An account's current profile name wins over the starting list; an id found in neither gives an
  // empty name.
  const account = accountById(world, personId);
  if (account) return profileView(account).display_name;
  return startingSponsors.find(({ id }) => id === personId)?.name ?? '';
}

export const sponsorAdminEndpoints = endpoints({
  'POST /api/admin/sponsor-permissions': (call) => {
    const { world } = call;
    const { code, group_id } = read(
      call,
      v.object({ ...handleCode.entries, group_id: v.number() }),
    );
    const { admin, group } = adminOfGroup(call, group_id, 'any');
    const person = personByCode(world, admin, code);
    refuseUnfit(admin, person);
    // Unlike the appointment of a meeting admin, this call doesn't verify on the way: the member
    // must be verified beforehand.
    if (person.verifiedAt === null) throw new Refusal(409, 'not_verified');
    if (permissionOf(world, person.id)) throw new Refusal(409, 'already_sponsor');
    givePermission(world, person.id, group.id);
    return new Answer(201, { display_name: nameOf(world, person.id), group: groupBrief(group) });
  },

  'GET /api/admin/groups/{group_id}/sponsors': (call) => {
    const { world, query } = call;
    const { group } = adminOfGroup(call, call.path.group_id, 'meeting');
    // Without a cursor, Infinity lets every id through. With ids 1 to 45 the first page holds 45
    // to 26 and next_before is 26; the next holds 25 to 6, and the last holds 5 to 1 with null.
    const before = Number(query.get('before') ?? Infinity);
    const found = permissions(world)
      .filter(({ id, groupId }) => groupId === group.id && id < before)
      .sort((a, b) => b.id - a.id);
    const page = found.slice(0, PER_PAGE);
    return {
      results: page.map(({ id, personId, grantedAt }) => ({
        id,
        person_id: personId,
        display_name: nameOf(world, personId),
        granted_at: isoTime(grantedAt),
        has_offer: offerOf(world, personId) !== undefined,
      })),
      next_before: found.length > page.length ? (page.at(-1)?.id ?? null) : null,
    };
  },
});
