/*
 * Mounts the list of reminders at the bare address of this folder.
 */
import { RemindersScreen } from '@/reminders/list/RemindersScreen';

export default function Route() {
  return <RemindersScreen />;
}
