/*
 * Shows the verified people of the group that OwnGroup supplies; the key on the group's id gives
 * another group a fresh VerifiedPanel without earlier state.
 */
import { pl } from '@/text/pl';
import { OwnGroup } from '../pieces/OwnGroup';
import { RolesScreen } from '../pieces/RolesScreen';
import { VerifiedPanel } from './VerifiedPanel';

const { title, onlyMeetingAdmin } = pl.account.roles.verified;

export function VerifiedScreen() {
  return (
    <RolesScreen title={title}>
      <OwnGroup none={onlyMeetingAdmin}>
        {(group) => <VerifiedPanel key={group.id} group={group} />}
      </OwnGroup>
    </RolesScreen>
  );
}
