/*
 * Mounts the admin home at the bare address of this folder.
 */
import { AdminHomeScreen } from '@/admin/home/AdminHomeScreen';

export default function Route() {
  return <AdminHomeScreen />;
}
