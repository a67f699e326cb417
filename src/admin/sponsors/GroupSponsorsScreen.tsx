/*
 * Shows the sponsors panel for the group that OwnGroup hands to the render function; keying the
 * panel by the group's id mounts a fresh one for another group, so no state carries over between
 * groups.
 */
import { pl } from '@/text/pl';
import { OwnGroup } from '../roles/pieces/OwnGroup';
import { RolesScreen } from '../roles/pieces/RolesScreen';
import { GroupSponsorsPanel } from './GroupSponsorsPanel';

const { title, onlyMeetingAdmin, chooseGroup } = pl.sponsorship.admin.list;

export function GroupSponsorsScreen() {
  return (
    <RolesScreen title={title} feature="sponsorship">
      <OwnGroup none={onlyMeetingAdmin} question={chooseGroup}>
        {(group) => <GroupSponsorsPanel key={group.id} group={group} />}
      </OwnGroup>
    </RolesScreen>
  );
}
