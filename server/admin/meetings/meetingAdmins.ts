import { accounts, isBlocked } from '../../account/accounts';
import { signedInWithConsents } from '../../account/consents';
import { profileView } from '../../account/profile';
import { endpoints } from '../../http/endpoints';
import { avatarField } from '../../people/avatars';
import { activeRoles } from '../rights';

/** For every member, who may ask them about the meeting. */
export const meetingAdminEndpoints = endpoints({
  'GET /api/meetings/groups/{group_id}/admins': (call) => {
    const { world, path } = call;
    const asker = signedInWithConsents(call);
    const able = accounts(world).filter(
      (person) => !isBlocked(person) && person.profile && person.verifiedAt !== null,
    );
    return {
      results: able.flatMap((person) =>
        activeRoles(person)
          .filter(({ role, group }) => role === 'meeting_admin' && String(group?.id) === path.group_id)
          .map(({ id }) => {
            const { display_name, tag } = profileView(person);
            return {
              grant_id: id,
              person_id: person.id,
              display_name,
              tag,
              is_me: person === asker,
              avatar: avatarField(world, person.id),
            };
          }),
      ),
    };
  },
});
