/*
 * Shows on the account whether the member is verified, their roles with a way to resign each, and
 * the entries to the code screen and the admin area. The standing comes from the account, while
 * useOwnRoles prefers the roles loaded by the service. A resignation goes through the service,
 * which loads the roles again and notifies its subscribers, so the list here changes without a
 * reload of its own.
 */
import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { hasActiveRole, type RoleBrief } from '@/account/standing';
import { useAccount } from '@/account/useAccount';
import { ADMIN_HOME } from '@/admin/kit/PanelRoute';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { confirmAction } from '@/frame/kit/confirmAction';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { success } from '@/frame/kit/message';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { spacing } from '@/frame/kit/theme';
import { useAction } from '@/frame/kit/useAction';
import { SponsorRoleRow } from '@/people/sponsorship/SponsorRoleRow';
import { getRolesService } from '@/services';
import { pl } from '@/text/pl';
import { roleMessage } from '../rolesResult';
import { roleLine, roleName, verificationLine } from './roleTexts';
import { useOwnRoles } from './useOwnRoles';

const { mine, handleCode, admin } = pl.account.roles;

/** On the account: whether the fellowship knows the member, and what they look after. */
export function RolesSection() {
  const router = useRouter();
  const styles = useThemedStyles(makeFormStyles);
  const { standing } = useAccount().state;
  // The list is empty for a member who is neither verified nor in an active role, so RoleList is
  // left out for them.
  const { roles, hasFailed } = useOwnRoles(standing);
  const { isBusy, message, say, run } = useAction();

  const resign = (role: RoleBrief) =>
    run(async () => {
      const isSure = await confirmAction(
        mine.resignConfirmTitle,
        mine.resignConfirmBody,
        mine.resignYes,
      );
      // Declining ends here, before anything is sent and without a message.
      if (!isSure) return;
      // May return ok after an uncertain answer, when the reloaded roles show the grant revoked or
      // gone.
      const result = await getRolesService().resign(role.id);
      const isDone = result.kind === 'ok';
      // The fallback text covers a failure for which roleMessage has no message of its own.
      say(isDone ? success(mine.resignDone) : (roleMessage(result) ?? mine.resignFailed));
    });

  return (
    <View style={layout.section}>
      <Text role="heading" style={styles.heading}>
        {verificationLine(standing)}
      </Text>
      <Button label={handleCode.entry} onPress={() => router.push('/account/handle-code')} />
      {hasActiveRole(standing) && (
        <Button primary label={admin.entry} onPress={() => router.push(ADMIN_HOME)} />
      )}
      {roles.length > 0 && <RoleList roles={roles} busy={isBusy} onResign={resign} />}
      {standing.verified && <SponsorRoleRow />}
      <LiveMessage text={hasFailed ? mine.loadFailed : null} />
      <LiveMessage {...message} />
    </View>
  );
}

interface RoleListProps {
  roles: RoleBrief[];
  busy: boolean;
  onResign: (role: RoleBrief) => void;
}

function RoleList({ roles, busy, onResign }: RoleListProps) {
  const styles = useThemedStyles(makeFormStyles);
  // The notice about the phone needs an active meeting_admin role: an expired meeting role beside
  // an active main_admin role does not bring it up.
  const runsMeeting = roles.some(
    ({ role, status }) => role === 'meeting_admin' && status === 'active',
  );
  return (
    <>
      <Text role="heading" style={styles.heading}>
        {mine.title}
      </Text>
      {roles.map((role) => (
        <Text key={role.id} style={styles.text}>
          {roleLine(role)}
        </Text>
      ))}
      {runsMeeting && <Text style={styles.small}>{mine.phoneVisible}</Text>}
      {roles.map((role) => (
        <Button
          key={role.id}
          label={`${mine.resign}: ${roleName(role)}`}
          busy={busy}
          onPress={() => onResign(role)}
        />
      ))}
    </>
  );
}

const layout = StyleSheet.create({ section: { gap: spacing.md } });
