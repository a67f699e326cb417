/*
 * Mounts the screen for handling a code, outside the `admin` folder.
 */
import { HandleCodeScreen } from '@/admin/roles/own/HandleCodeScreen';

export default function Route() {
  return <HandleCodeScreen />;
}
