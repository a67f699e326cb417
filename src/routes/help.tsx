/*
 * Mounts the app's general help; reminders have their own help route.
 */
import { HelpScreen } from '@/shell/help/HelpScreen';

export default function Route() {
  return <HelpScreen />;
}
