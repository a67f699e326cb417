import type { NotificationPermission } from '@/device/notifications.contract';
import { showAlert } from '@/frame/kit/alerts';
import type { EngineSnapshot, FavoriteResult } from '@/reminders/engine/results';
import { nearestReminderPassed } from '@/reminders/planning/meetingItems';
import type { ReminderLead } from '@/reminders/records/reminderLead';
import { showRepairAlert } from '@/reminders/showRepairAlert';
import { useReminders } from '@/reminders/useReminders';
import { getRemindersEngine } from '@/services';
import type { MeetingsIndex } from '../records';
import { refusalText, reminderText } from './favoriteAlert';

/** Lets an added meeting tell whether its next reminder comes too late. */
interface ToggleContext {
  index: MeetingsIndex;
  nowMs: number;
}

export interface FavoritesView
  extends Pick<
    EngineSnapshot,
    'favorites' | 'truncatedUntilMs' | 'lastReminderBySlot' | 'excludedByBudgetSlots'
  > {
  /** False until the phone has told which meetings are the member's own. */
  loaded: boolean;
  /** The phone failed to tell, the last time it was asked. */
  hasFailed: boolean;
  reload: () => Promise<void>;
  permission: NotificationPermission | null;
  has: (slotId: number) => boolean;
  /** Like `remove` it ends once the change is in view. */
  toggle: (slotId: number, context: ToggleContext) => Promise<void>;
  remove: (slotId: number) => Promise<void>;
  /** Answers whether it was saved. */
  setReminder: (slotId: number, lead: ReminderLead | null) => Promise<boolean>;
}

const NONE = {
  favorites: [],
  truncatedUntilMs: null,
  lastReminderBySlot: new Map<number, number>(),
  excludedByBudgetSlots: [],
};

/** The member's own meetings. They live on the phone alone, and each change says how it went. */
export function useFavorites(): FavoritesView {
  const { snapshot, permission, error, refresh } = useReminders();
  const { favorites, truncatedUntilMs, lastReminderBySlot, excludedByBudgetSlots } =
    snapshot ?? NONE;
  const has = (slotId: number) => favorites.some((favorite) => favorite.slotId === slotId);
  const remove = async (slotId: number) => {
    await explained(getRemindersEngine().removeFavorite(slotId));
    await refresh();
  };
  return {
    loaded: snapshot !== null,
    hasFailed: error,
    reload: refresh,
    permission,
    favorites,
    truncatedUntilMs,
    lastReminderBySlot,
    excludedByBudgetSlots,
    has,
    toggle: async (slotId, context) => {
      if (has(slotId)) return remove(slotId);
      await add(slotId, context);
      await refresh();
    },
    remove,
    setReminder: async (slotId, lead) =>
      (await explained(getRemindersEngine().setFavoriteReminder(slotId, lead))).ok,
  };
}

async function explained(change: Promise<FavoriteResult>): Promise<FavoriteResult> {
  const result = await change;
  if (!result.ok) showAlert(refusalText(result.reason));
  else if (!result.systemOk) showRepairAlert();
  return result;
}

async function add(slotId: number, { index, nowMs }: ToggleContext) {
  const engine = getRemindersEngine();
  const result = await explained(engine.addFavorite(slotId));
  if (!result.ok || !result.systemOk || !result.lead) return;
  const text = reminderText(result.lead, {
    areRemindersOn: engine.remindersFlag() === 'enabled',
    permission: await engine.getPermission(),
    hasPassed: (lead) => nearestReminderPassed(index, slotId, lead, nowMs),
  });
  if (text) showAlert(text);
}
