import { pl } from '@/text/pl';
import type { ReminderDef } from './reminderDef';

/** The reminder to call somebody is one of the member's own, told by this id. */
export const STARTCALL_ID = 'startcall';

export const PEOPLE_OPTIONS = [1, 2, 3] as const;
export type PeopleCount = (typeof PEOPLE_OPTIONS)[number];

export type WizardState = 'new' | 'dismissed' | 'done';

export function parseWizardState(stored: string | null): WizardState {
  return stored === 'dismissed' || stored === 'done' ? stored : 'new';
}

/** What the starter set offers. */
export const STARTER_DEFAULTS = {
  reading: { hour: 8, minute: 0 },
  gratitude: { hour: 21, minute: 0 },
  startcall: { hour: 18, minute: 0, people: 1 },
} as const;

export const startcallText = (people: PeopleCount): string => pl.starter.startcall.text(people);

/** How many people to call; null once the member has written their own text or chosen days. */
export function startcallPeople({ text, days }: Pick<ReminderDef, 'text' | 'days'>) {
  if (days !== 'daily') return null;
  return PEOPLE_OPTIONS.find((people) => startcallText(people) === text) ?? null;
}
