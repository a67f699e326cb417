/*
 * Finds the accounts with an active meeting_admin role and answers two questions from that list:
 * the phone number behind a grant, and who runs a group. The list has an entry per grant, so a
 * person with two grants appears twice, while somebody blocked, unverified or without a profile is
 * left out. It is built again from the world on every call.
 */
import { accounts, isBlocked } from '../../account/accounts';
import { signedInWithConsents } from '../../account/consents';
import { profileView } from '../../account/profile';
import { endpoints } from '../../http/endpoints';
import { avatarField } from '../../people/avatars';
import type { World } from '../../world';
import { activeRoles } from '../rights';

/** Whoever runs a meeting and may be asked about it. */
const meetingAdmins = (world: World) =>
  accounts(world)
    .filter((person) => !isBlocked(person) && person.profile && person.verifiedAt !== null)
    .flatMap((person) =>
      activeRoles(person)
        .filter(({ role }) => role === 'meeting_admin')
        .map((grant) => ({ person, grant })),
    );

/** For members who ask for the number of an admin whom a meeting's card names. */
export function meetingAdminPhone(world: World, grantId: string) {
  // Grant ids are compared as text because the caller passes a string; an unknown one ends in
  // null.
  const admin = meetingAdmins(world).find(({ grant }) => String(grant.id) === grantId);
  return admin ? { phone: admin.person.phone } : null;
}

export const meetingAdminEndpoints = endpoints({
  'GET /api/meetings/groups/{group_id}/admins': (call) => {
    const { world, path } = call;
    const asker = signedInWithConsents(call);
    return {
      results: meetingAdmins(world)
        .filter(({ grant }) => String(grant.group?.id) === path.group_id)
        .map(({ person, grant }) => {
          // Just these two fields are taken over, so the phone number stays out of the list.
          const { display_name, tag } = profileView(person);
          return {
            grant_id: grant.id,
            person_id: person.id,
            display_name,
            tag,
            is_me: person === asker,
            avatar: avatarField(world, person.id),
          };
        }),
    };
  },
});
