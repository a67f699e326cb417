/*
 * Mounts the app lock's settings, which live with the lock feature itself.
 */
import { AppLockSettingsScreen } from '@/applock/AppLockSettingsScreen';

export default function Route() {
  return <AppLockSettingsScreen />;
}
