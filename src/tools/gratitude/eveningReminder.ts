import type { DefResult } from '@/reminders/engine/results';
import { getRemindersEngine } from '@/services';
import { pl } from '@/text/pl';
import { errorText } from './errorText';

const texts = pl.gratitude.reminder;

export async function saveGratitudeReminder(
  enabled: boolean,
  time: { hour: number; minute: number },
): Promise<DefResult> {
  if (!(time.hour <= 23 && time.minute <= 59)) return { ok: false, reason: 'time-invalid' };
  const engine = getRemindersEngine();
  // A refusal doesn't stop anything: the list of reminders tells what to do about it.
  if (enabled) await engine.ensurePermission();
  const text = pl.gratitude.reminderText;
  return engine.setGratitudeReminder({ text, days: 'daily', ...time, enabled });
}

/** What went wrong; null when nothing did. */
export function reminderResultText(result: DefResult): string | null {
  if (result.ok) return result.systemOk ? null : texts.failed;
  const { reason } = result;
  if (reason === 'time-invalid') return texts.invalidTime;
  return reason === 'clearing' || reason === 'stale' ? errorText(reason) : texts.failed;
}
