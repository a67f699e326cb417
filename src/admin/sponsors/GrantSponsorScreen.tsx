/*
 * Opens the grant flow to members with an active role and shows the others a refusal, in a frame
 * that stays empty unless both accounts and sponsorship are available. The member's own groups
 * don't limit the choice in the flow; they matter only after an uncertain grant.
 */
import { KnownStanding } from '@/account/KnownStanding';
import { hasActiveRole, meetingGroups } from '@/account/standing';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { pl } from '@/text/pl';
import { RolesScreen } from '../roles/pieces/RolesScreen';
import { GrantFlow } from './GrantFlow';

export function GrantSponsorScreen() {
  return (
    <RolesScreen title={pl.sponsorship.admin.grant.title} feature="sponsorship">
      <KnownStanding>
        {(standing) =>
          hasActiveRole(standing) ? (
            <GrantFlow ownGroups={meetingGroups(standing)} />
          ) : (
            <LiveMessage text={pl.account.roles.errors.forbidden} />
          )
        }
      </KnownStanding>
    </RolesScreen>
  );
}
