/*
 * Mounts the reminders' help; the fixed name `help` wins over `[id]`.
 */
import { RemindersHelpScreen } from '@/reminders/help/RemindersHelpScreen';

export default function Route() {
  return <RemindersHelpScreen />;
}
