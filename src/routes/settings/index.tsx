/*
 * Mounts the settings' starting page at the bare address of this folder.
 */
import { SettingsScreen } from '@/shell/more/SettingsScreen';

export default function Route() {
  return <SettingsScreen />;
}
