/*
 * Mounts the safety screen, with nothing passed in from here.
 */
import { SafetyScreen } from '@/shell/safety/SafetyScreen';

export default function Route() {
  return <SafetyScreen />;
}
