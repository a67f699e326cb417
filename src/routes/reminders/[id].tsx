/*
 * Mounts the reminder editor; `id` stays in the address, not in props.
 */
import { ReminderEditScreen } from '@/reminders/editor/ReminderEditScreen';

export default function Route() {
  return <ReminderEditScreen />;
}
