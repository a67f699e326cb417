/*
 * Shows the administration hub once the member's standing is known. The standing comes in through
 * the render function and goes unchanged to the list of roles and to the tools, so both go by the
 * same roles. Without an active role neither is mounted, and a refusal stands in their place.
 */
import { KnownStanding } from '@/account/KnownStanding';
import { activeRoles, hasActiveRole, type Standing } from '@/account/standing';
import { Body } from '@/admin/kit/PanelTexts';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { pl } from '@/text/pl';
import { scopeText } from '../roles/pieces/groupTexts';
import { RolesScreen } from '../roles/pieces/RolesScreen';
import { AdminEntries } from './AdminEntries';

const { admin, mine, errors } = pl.account.roles;

/** Where whoever looks after meetings or members finds all the tools for it. */
export function AdminHomeScreen() {
  return (
    <RolesScreen title={admin.title}>
      <KnownStanding>
        {(standing) =>
          hasActiveRole(standing) ? (
            <>
              <Body>{admin.intro}</Body>
              <OwnRoles standing={standing} />
              <AdminEntries standing={standing} />
            </>
          ) : (
            <LiveMessage text={errors.forbidden} />
          )
        }
      </KnownStanding>
    </RolesScreen>
  );
}

/**
 * Only 'main_admin' is worded by its scope; whatever other role comes is worded as a meeting role
 * with its group's name, which stays blank after the dash when there is no group.
 */
function OwnRoles({ standing }: { standing: Standing }) {
  return (
    <>
      <Body small>{admin.yourRoles}</Body>
      {activeRoles(standing).map((role) => (
        <Body key={role.id}>
          {role.role === 'main_admin'
            ? `${mine.main} - ${mine.scope(scopeText(role))}`
            : `${mine.meeting} - ${role.group?.name ?? ''}`}
        </Body>
      ))}
    </>
  );
}
