/*
 * Holds the rules of the starter form, apart from its drawing. What is available decides the
 * visible items, initialForm turns the stored set into form values, and buildChanges compares the
 * edited form with those first values to find what to save. The initial form and the stored set
 * must come from the same reading, or the comparison means nothing. hasInvalidTime is to be asked
 * before saving, since buildChanges doesn't check times.
 */
import type { StarterSnapshot } from '@/reminders/engine/results';
import type { StarterChanges, StarterItemChange } from '@/reminders/engine/starterSetDefs';
import { MAX_REMINDERS, type ReminderDef } from '@/reminders/records/reminderDef';
import { LEAD_OPTIONS, type ReminderLead } from '@/reminders/records/reminderLead';
import {
  type PeopleCount,
  STARTER_DEFAULTS,
  startcallPeople,
} from '@/reminders/records/starterSet';

export type StarterItem = 'reading' | 'gratitude' | 'startcall' | 'meetings';
type DailyItem = Exclude<StarterItem, 'meetings'>;

export interface StarterAvailability {
  readings: boolean;
  gratitude: boolean;
  meetings: boolean;
}

/** What the phone holds of the starter set. */
export type StoredSet = Extract<StarterSnapshot, { ok: true }>;

/** Hour and minute are not a number while none is typed. */
export interface StarterFormValues {
  reading: StarterItemChange;
  gratitude: StarterItemChange;
  startcall: StarterItemChange & { people: PeopleCount };
  meetings: { enabled: boolean; lead: ReminderLead };
}

/**
 * The second option is the default, so reordering the options changes it.
 */
const [, DEFAULT_LEAD] = LEAD_OPTIONS;

export function visibleItems({
  readings,
  gratitude,
  meetings,
}: StarterAvailability): StarterItem[] {
  const isVisible: Record<StarterItem, boolean> = {
    reading: readings,
    gratitude,
    startcall: true,
    meetings,
  };
  // This order is also the order of the cards and of the summary lines.
  const items: StarterItem[] = ['reading', 'gratitude', 'startcall', 'meetings'];
  return items.filter((item) => isVisible[item]);
}

/**
 * Why the set can't change all of the reminder to call somebody: the member has made it their own,
 * or there is no room for another one.
 */
export function startcallLock({ startcall, customCount }: StoredSet): 'user' | 'limit' | null {
  // An existing reminder never gives 'limit', since changing it takes no extra room. Null from
  // startcallPeople means that it no longer fits the set's own pattern.
  if (startcall) return startcallPeople(startcall) === null ? 'user' : null;
  return customCount >= MAX_REMINDERS ? 'limit' : null;
}

/** Everything is on at the first visit. */
export function initialForm(stored: StoredSet): StarterFormValues {
  // With the limit reached, the call starts switched off although new items otherwise start on. A
  // lead that was set to null starts meetings as off, with the default lead ready in case they are
  // switched on.
  const { reading, gratitude, startcall, defaultLead } = stored;
  return {
    reading: dailyOf(reading, STARTER_DEFAULTS.reading),
    gratitude: dailyOf(gratitude, STARTER_DEFAULTS.gratitude),
    startcall: {
      ...dailyOf(startcall, STARTER_DEFAULTS.startcall),
      ...(startcallLock(stored) === 'limit' && { enabled: false }),
      people: (startcall && startcallPeople(startcall)) ?? STARTER_DEFAULTS.startcall.people,
    },
    meetings: {
      enabled: !defaultLead.set || defaultLead.lead !== null,
      lead: defaultLead.lead ?? DEFAULT_LEAD,
    },
  };
}

/**
 * A stored reminder keeps its own switch and time; the defaults count only when there is none.
 */
const dailyOf = (
  def: ReminderDef | null,
  { hour, minute }: { hour: number; minute: number },
): StarterItemChange =>
  def
    ? { enabled: def.enabled, hour: def.hour, minute: def.minute }
    : { enabled: true, hour, minute };

/** What to save of the form, given how it first stood there. */
export function buildChanges(
  initial: StarterFormValues,
  form: StarterFormValues,
  stored: StoredSet,
  visible: readonly StarterItem[],
): StarterChanges {
  const changes: StarterChanges = {};
  // A stored item is due when something in it changed. One that isn't stored has nothing to
  // compare with and is due when it is on, even if the member left the defaults alone.
  const isDue = (item: DailyItem) =>
    visible.includes(item) &&
    (stored[item] ? differs(initial[item], form[item]) : form[item].enabled);

  if (isDue('reading')) changes.reading = timeOf(initial.reading, form.reading);
  if (isDue('gratitude')) changes.gratitude = timeOf(initial.gratitude, form.gratitude);

  const lock = startcallLock(stored);
  const { enabled, people } = form.startcall;
  if (lock === null && isDue('startcall')) {
    changes.startcall = { ...timeOf(initial.startcall, form.startcall), people };
  }
  // For the member's own reminder just the switch may change, so the stored time goes along and
  // the people are left out. Under 'limit' neither branch applies and the call is not saved.
  if (lock === 'user' && enabled !== initial.startcall.enabled) {
    const { hour, minute } = initial.startcall;
    changes.startcall = { enabled, hour, minute };
  }

  // A lead that was never set is saved even if untouched, so that the choice is on record. Later
  // it takes a change.
  const isLeadDue = !stored.defaultLead.set || differs(initial.meetings, form.meetings);
  if (visible.includes('meetings') && isLeadDue) {
    changes.defaultLead = { lead: form.meetings.enabled ? form.meetings.lead : null };
  }
  return changes;
}

/**
 * Compares field by field, one level deep, which is enough for these flat values. An hour that is
 * not a number differs even from itself.
 */
const differs = <Value extends object>(a: Value, b: Value) =>
  (Object.keys(a) as (keyof Value)[]).some((key) => a[key] !== b[key]);

/** What is switched off keeps its time. */
const timeOf = (initial: StarterItemChange, form: StarterItemChange): StarterItemChange => {
  // With 8:00 stored and the hour field emptied, switching off still saves 8:00, so an unfinished
  // time never gets out this way.
  const { hour, minute } = form.enabled ? form : initial;
  return { enabled: form.enabled, hour, minute };
};

export const anyEnabled = (form: StarterFormValues, visible: readonly StarterItem[]): boolean =>
  visible.some((item) => form[item].enabled);

/**
 * Items that are hidden or off are passed over, so a half-typed time there can't block saving.
 */
export const hasInvalidTime = (form: StarterFormValues, visible: readonly StarterItem[]): boolean =>
  visible.some((item) => {
    if (item === 'meetings' || !form[item].enabled) return false;
    const { hour, minute } = form[item];
    // Negating the whole test matters: comparisons with NaN are false, so an empty field counts as
    // invalid, which hour > 23 would miss.
    return !(hour <= 23 && minute <= 59);
  });
