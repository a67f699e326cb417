import { getRemindersEngine } from '@/services';
import type { DefResult } from './engine/results';
import { type ReminderInput, validateInput } from './records/reminderDef';

/** Asks for the phone's leave to ring, but saves the reminder whatever the member answers. */
export async function saveReminder(input: ReminderInput & { id?: string }): Promise<DefResult> {
  const checked = validateInput(input, input.id ?? 'nowe');
  if (typeof checked === 'string') return { ok: false, reason: checked };
  const engine = getRemindersEngine();
  if (input.enabled) await engine.ensurePermission();
  return engine.upsert(input);
}
