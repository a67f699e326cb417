/*
 * Mounts the verifying screen, the counterpart of the one at `revoke`.
 */
import { VerifyPersonScreen } from '@/admin/roles/verify/PersonScreen';

export default function Route() {
  return <VerifyPersonScreen />;
}
