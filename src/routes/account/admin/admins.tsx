/*
 * Mounts the group's admins screen and adds no wrapper around it here.
 */
import { GroupAdminsScreen } from '@/admin/roles/group/GroupAdminsScreen';

export default function Route() {
  return <GroupAdminsScreen />;
}
