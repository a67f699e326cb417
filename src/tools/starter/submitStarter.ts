import type { NotificationPermission } from '@/device/notifications.contract';
import type { StarterResult } from '@/reminders/engine/results';
import type { StarterChanges } from '@/reminders/engine/starterSetDefs';
import { startcallPeople } from '@/reminders/records/starterSet';
import { getCallsService, getRemindersEngine } from '@/services';
import {
  anyEnabled,
  buildChanges,
  initialForm,
  type StarterFormValues,
  type StarterItem,
  type StoredSet,
  startcallLock,
} from './starterForm';

export interface StarterOutcome {
  result: StarterResult;
  /** Null when nothing was switched on, so that nobody asked. */
  permission: NotificationPermission | null;
  /** What the phone holds now; null when it can't be read. */
  after: StoredSet | null;
}

interface StarterSubmission {
  /** What the form was made from. */
  found: StoredSet;
  form: StarterFormValues;
  visible: readonly StarterItem[];
  hasCallsGoal: boolean;
}

export async function submitStarter(submission: StarterSubmission): Promise<StarterOutcome> {
  const { found, form, visible, hasCallsGoal } = submission;
  const engine = getRemindersEngine();
  const changes = buildChanges(initialForm(found), form, found, visible);
  const permission = anyEnabled(form, visible) ? await engine.ensurePermission() : null;
  const result = await engine.applyStarterSet(changes);
  if (!result.ok) return { result, permission, after: null };

  const read = await engine.readStarterSet();
  const after = read.ok ? read : null;
  const isRejected = result.rejected.some(({ item }) => item === 'startcall');
  if (hasCallsGoal && !isRejected) await setCallsGoal(submission, changes, after);
  return { result, permission, after };
}

/** The goal of calls follows the reminder to call somebody. */
async function setCallsGoal(
  { found, form }: StarterSubmission,
  changes: StarterChanges,
  after: StoredSet | null,
) {
  const isOurs = changes.startcall?.enabled && startcallLock(found) === null;
  const saved = after?.startcall;
  if (!isOurs || saved?.enabled === false) return;
  const goal = (saved && startcallPeople(saved)) ?? form.startcall.people;
  // The calls service explains a failure on its own screen; the reminders are saved all the same.
  if (!found.startcall?.enabled) await getCallsService().setGoal({ enabled: true, goal });
  else if (goal !== initialForm(found).startcall.people) await getCallsService().setGoal({ goal });
}
