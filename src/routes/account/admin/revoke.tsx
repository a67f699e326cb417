/*
 * Mounts the revoking screen, which shares its module with the verifying one.
 */
import { RevokeVerificationScreen } from '@/admin/roles/verify/PersonScreen';

export default function Route() {
  return <RevokeVerificationScreen />;
}
