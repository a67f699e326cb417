/*
 * Mounts the list of verified people, a sibling of the group's admins screen.
 */
import { VerifiedScreen } from '@/admin/roles/group/VerifiedScreen';

export default function Route() {
  return <VerifiedScreen />;
}
