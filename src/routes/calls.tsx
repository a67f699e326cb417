/*
 * Mounts the calls tool as a screen outside the tabs folder.
 */
import { CallsScreen } from '@/tools/calls/CallsScreen';

export default function Route() {
  return <CallsScreen />;
}
