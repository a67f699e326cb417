/*
 * Mounts the push settings, which come from the push feature.
 */
import { PushSettingsScreen } from '@/push/PushSettingsScreen';

export default function Route() {
  return <PushSettingsScreen />;
}
