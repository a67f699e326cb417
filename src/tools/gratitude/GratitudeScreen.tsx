import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { usePrivateScreen } from '@/frame/privacy/usePrivateScreen';
import { useReminders } from '@/reminders/useReminders';
import { getRemindersEngine } from '@/services';
import { GratitudeJournal } from './GratitudeJournal';

export function GratitudeScreen() {
  usePrivateScreen();
  const reminders = useReminders();
  if (!useModuleAvailable('gratitude')) return null;
  // A clear takes what is typed along with what is stored.
  return <GratitudeJournal key={getRemindersEngine().clearGeneration} reminders={reminders} />;
}
