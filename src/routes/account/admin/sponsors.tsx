/*
 * Mounts the group's sponsors screen, with nothing passed in from the address.
 */
import { GroupSponsorsScreen } from '@/admin/sponsors/GroupSponsorsScreen';

export default function Route() {
  return <GroupSponsorsScreen />;
}
