/*
 * Shows a button that opens the reminder's screen. A reminder that is switched off reads the same
 * as none at all, and only an enabled one is described.
 */
import { useRouter } from 'expo-router';
import { TextButton } from '@/frame/kit/TextButton';
import { pl } from '@/text/pl';
import { scheduleDescription } from './scheduleTexts';
import { usePresenceSchedule } from './usePresenceSchedule';

const texts = pl.presenceSchedule;

/** Leads to the reminder, and tells when it rings. */
export function PresenceScheduleEntry() {
  const router = useRouter();
  const { def } = usePresenceSchedule();
  return (
    <TextButton
      label={def?.enabled ? texts.entryOn(scheduleDescription(def)) : texts.entryOff}
      onPress={() => router.push('/presence-schedule')}
    />
  );
}
