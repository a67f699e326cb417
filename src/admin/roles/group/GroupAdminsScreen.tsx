/*
 * Leads from choosing a group to managing its admins, with the choice held in ChosenGroup: null
 * shows the GroupPicker, a group shows its AdminsPanel.
 */
import { useState } from 'react';
import type { GroupBrief } from '@/account/standing';
import { Heading } from '@/admin/kit/PanelTexts';
import { Button } from '@/frame/kit/Button';
import { pl } from '@/text/pl';
import { GroupPicker } from '../pieces/GroupPicker';
import { RolesScreen } from '../pieces/RolesScreen';
import { AdminsPanel } from './AdminsPanel';

const { admins } = pl.account.roles;

export function GroupAdminsScreen() {
  return (
    <RolesScreen title={admins.title}>
      <ChosenGroup />
    </RolesScreen>
  );
}

function ChosenGroup() {
  // Setting this back to null mounts a fresh GroupPicker, so an earlier search text is not kept.
  const [group, setGroup] = useState<GroupBrief | null>(null);
  if (group) {
    return (
      <>
        <AdminsPanel group={group} />
        <Button label={admins.change} onPress={() => setGroup(null)} />
      </>
    );
  }
  return (
    <>
      <Heading level={2}>{admins.chooseGroup}</Heading>
      <GroupPicker onPick={setGroup} />
    </>
  );
}
