import { afterUnfinishedClear } from '@/clearing/afterUnfinishedClear';
import { type DayCounterInput, validateCounter } from '@/reminders/records/dayCounter';
import { getDayCounterService, getRemindersEngine } from '@/services';
import type { DayCounterFailure } from './DayCounterService';

/** `systemOk` is false when it is saved, but the phone won't ring on the anniversary yet. */
type DayCounterOutcome = { ok: true; systemOk: boolean } | { ok: false; reason: DayCounterFailure };

export async function saveDayCounter(input: DayCounterInput): Promise<DayCounterOutcome> {
  const service = getDayCounterService();
  const engine = getRemindersEngine();
  const willRing = input.enabled && input.anniversary?.enabled;
  const isValid = typeof validateCounter(input, service.today()) !== 'string';
  // A refusal doesn't stop anything: the list of reminders tells what to do about it.
  if (willRing && isValid) await engine.ensurePermission();

  const result = await service.save(input);
  if (result.ok) return { ok: true, systemOk: (await engine.reconcile()).status !== 'error' };
  await afterUnfinishedClear(result.reason);
  return result;
}
