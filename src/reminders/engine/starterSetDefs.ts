import {
  countCustom,
  MAX_REMINDERS,
  newReminderId,
  type ReminderDef,
  type ReminderInput,
  validateInput,
} from '@/reminders/records/reminderDef';
import type { ReminderLead } from '@/reminders/records/reminderLead';
import {
  type PeopleCount,
  STARTCALL_ID,
  startcallPeople,
  startcallText,
} from '@/reminders/records/starterSet';
import { pl } from '@/text/pl';

export interface StarterItemChange {
  enabled: boolean;
  hour: number;
  minute: number;
}

/** What the member chose in the starter set; what is absent stays as it is. */
export interface StarterChanges {
  reading?: StarterItemChange;
  gratitude?: StarterItemChange;
  startcall?: StarterItemChange & { people?: PeopleCount };
  defaultLead?: { lead: ReminderLead | null };
}

export interface StarterRejection {
  item: 'reading' | 'gratitude' | 'startcall';
  reason: 'invalid' | 'limit';
}

const FIRST_TEXTS = {
  reading: pl.starter.reading.text,
  gratitude: pl.gratitude.reminderText,
};

/** The reminders as they are once the choices are saved, and the choices that can't be. */
export function applyStarterChanges(stored: readonly ReminderDef[], changes: StarterChanges) {
  const rejected: StarterRejection[] = [];
  let defs = stored;
  const save = (item: StarterRejection['item'], id: string, input: ReminderInput) => {
    const def = validateInput(input, id);
    if (typeof def === 'string') rejected.push({ item, reason: 'invalid' });
    else defs = withDef(defs, def);
  };

  for (const kind of ['reading', 'gratitude'] as const) {
    const change = changes[kind];
    const existing = defs.find((def) => def.kind === kind);
    if (!change || !(existing || change.enabled)) continue;
    save(kind, existing?.id ?? newReminderId(), {
      kind,
      text: existing?.text ?? FIRST_TEXTS[kind],
      days: existing?.days ?? 'daily',
      ...timeOf(change, existing),
      enabled: change.enabled,
    });
  }

  const change = changes.startcall;
  const existing = defs.find(({ id }) => id === STARTCALL_ID);
  if (!change || !(existing || change.enabled)) return { defs, rejected };
  if (!existing && countCustom(defs) >= MAX_REMINDERS) {
    rejected.push({ item: 'startcall', reason: 'limit' });
    return { defs, rejected };
  }
  // What the member has written themselves stays theirs.
  const isOwnText = existing !== undefined && startcallPeople(existing) === null;
  const keepsText = existing && (isOwnText || change.people === undefined);
  save('startcall', STARTCALL_ID, {
    text: keepsText ? existing.text : startcallText(change.people ?? 1),
    days: existing?.days ?? 'daily',
    ...(isOwnText ? { hour: existing.hour, minute: existing.minute } : timeOf(change, existing)),
    enabled: change.enabled,
    link: existing?.link,
  });
  return { defs, rejected };
}

/** A reminder that is switched off keeps its time for the day when it is switched on again. */
function timeOf(change: StarterItemChange, existing: ReminderDef | undefined) {
  const { hour, minute } = !change.enabled && existing ? existing : change;
  return { hour, minute };
}

/** A changed reminder keeps its place; a new one comes last. */
export function withDef(defs: readonly ReminderDef[], def: ReminderDef): ReminderDef[] {
  const isStored = defs.some(({ id }) => id === def.id);
  return isStored ? defs.map((other) => (other.id === def.id ? def : other)) : [...defs, def];
}
