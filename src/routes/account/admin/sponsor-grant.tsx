/*
 * Mounts the screen for granting a sponsor, apart from the group's sponsor list.
 */
import { GrantSponsorScreen } from '@/admin/sponsors/GrantSponsorScreen';

export default function Route() {
  return <GrantSponsorScreen />;
}
