/*
 * Switches a reminder on or off by one of two routes. One without presence is saved whole with the
 * new flag; one with presence goes to the engine as a schedule, and only for the account it
 * belongs to.
 */
import type { DefResult } from '@/reminders/engine/results';
import type { ReminderDef } from '@/reminders/records/reminderDef';
import { saveReminder } from '@/reminders/saveReminder';
import { getAccountService, getRemindersEngine } from '@/services';

export async function toggleReminder(def: ReminderDef, enabled: boolean): Promise<DefResult> {
  const { presence, days, hour, minute } = def;
  if (!presence) return saveReminder({ ...def, enabled });
  // Whoever has signed in since then must not get it.
  const accountId = getAccountService().currentAccountId();
  if (presence.accountId !== accountId) return { ok: false, reason: 'not-found' };
  const engine = getRemindersEngine();
  // Comes before the schedule is stored; its result isn't looked at here.
  if (enabled) await engine.ensurePermission();
  const { untilHour, visibility } = presence;
  const schedule = { days, hour, minute, untilHour, visibility, enabled };
  return engine.setPresenceSchedule(schedule, accountId);
}
