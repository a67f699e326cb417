import type { SnoozeSetting } from '@/reminders/planning/snoozeSetting';
import type { FavoriteMeeting, MeetingsCopyEntry } from '@/reminders/records/favoriteMeeting';
import type { ReminderDef, ReminderInputError } from '@/reminders/records/reminderDef';
import type { ReminderLead, StoredLead } from '@/reminders/records/reminderLead';
import type { WizardState } from '@/reminders/records/starterSet';
import type { SaveOutcome } from './PrivateDataClear';
import type { MeetingRoom } from './Reconciler';
import type { StarterRejection } from './starterSetDefs';

/**
 * Why nothing was changed: "stale" when the private data was cleared since the change was asked
 * for, "clearing" when an interrupted clear can't be finished, "error" when the database fails.
 */
export type Refusal = 'error' | 'stale' | 'clearing';

/** "error" leaves the rest to the next try; "skipped" when there was nothing to do. */
export interface ReconcileResult {
  status: 'done' | 'error' | 'skipped';
}

/** `systemOk` is false when the change is saved, but the phone's notifications don't follow yet. */
export type FavoriteResult =
  | { ok: true; systemOk: boolean; lead?: ReminderLead }
  | { ok: false; reason: Refusal | 'limit' | 'not-found' };

export type DefRefusal = Refusal | ReminderInputError | 'limit' | 'not-found';

export type DefResult =
  /** `def` is null when there is no longer one. */
  { ok: true; def: ReminderDef | null; systemOk: boolean } | { ok: false; reason: DefRefusal };

export interface WriteOutcome extends SaveOutcome {
  reason?: Refusal;
  changed?: boolean;
}

export type StarterSnapshot =
  | {
      ok: true;
      wizard: WizardState;
      defaultLead: StoredLead;
      reading: ReminderDef | null;
      gratitude: ReminderDef | null;
      startcall: ReminderDef | null;
      customCount: number;
    }
  | { ok: false };

export type StarterResult =
  | { ok: true; systemOk: boolean; rejected: readonly StarterRejection[] }
  | { ok: false; reason: Refusal };

export interface EngineSnapshot extends MeetingRoom {
  defs: readonly ReminderDef[];
  reveal: boolean;
  snooze: SnoozeSetting;
  /** The phone may ring too much or too little until the next successful reconcile. */
  needsRepair: boolean;
  clearing: boolean;
  permissionAsked: boolean;
  favorites: readonly FavoriteMeeting[];
}

export type MyMeetingOccurrence = Pick<
  MeetingsCopyEntry,
  'occurrenceId' | 'slotId' | 'startMs' | 'endMs' | 'status'
>;

export interface FavoriteOccurrences {
  entries: readonly MyMeetingOccurrence[];
  checkedAt: number;
}
