import * as v from 'valibot';
import { parserOf, readJson } from '@/api/parser';
import { parseDay } from '@/frame/time/dayString';
import type { ReminderDef } from '@/reminders/records/reminderDef';
import {
  PEOPLE_OPTIONS,
  type PeopleCount,
  STARTER_DEFAULTS,
  startcallPeople,
} from '@/reminders/records/starterSet';

/*
 * How many calls the member wants to make in a day and how many they have made. Whom they call is
 * kept nowhere.
 */

export const GOAL_OPTIONS = PEOPLE_OPTIONS;
const DEFAULT_GOAL = STARTER_DEFAULTS.startcall.people;
const MAX_COUNT = 20;

/** Who is back sooner has reached nobody. */
const MIN_CALL_MS = 20_000;
/** Who is back later has done something else since. */
const MAX_PENDING_MS = 2 * 3_600_000;

/** A call dialled in the app, until the member comes back. */
interface PendingDial {
  at: number;
  day: string;
}

export interface CallsState {
  goal: PeopleCount;
  /** The goal shows on Today, and calls dialled in the app count by themselves. */
  enabled: boolean;
  /** The day, YYYY-MM-DD, of the count. */
  day: string | null;
  count: number;
  pendingDial: PendingDial | null;
}

export interface CallsView {
  enabled: boolean;
  goal: PeopleCount;
  /** Of today. */
  count: number;
}

const localDate = () =>
  v.pipe(
    v.string(),
    v.check((text) => parseDay(text) !== null),
  );

const parseState = parserOf<CallsState>(() =>
  v.strictObject({
    goal: v.picklist(GOAL_OPTIONS),
    enabled: v.boolean(),
    day: v.nullable(localDate()),
    count: v.pipe(v.number(), v.integer(), v.minValue(0), v.maxValue(MAX_COUNT)),
    pendingDial: v.nullable(
      v.strictObject({ at: v.pipe(v.number(), v.finite(), v.minValue(0)), day: localDate() }),
    ),
  }),
);

export const parseCallsState = (stored: string | null): CallsState | null =>
  readJson(stored, parseState);

/** Until the member has a goal of their own, it follows the reminder to call somebody. */
export function effectiveState(
  stored: CallsState | null,
  startcall: ReminderDef | null,
  today: string,
): CallsView {
  if (stored) {
    const { enabled, goal, day, count } = stored;
    return { enabled, goal, count: day === today ? count : 0 };
  }
  const enabled = startcall?.enabled ?? false;
  const people = startcall && enabled ? startcallPeople(startcall) : null;
  return { enabled, goal: people ?? DEFAULT_GOAL, count: 0 };
}

/** The record as of today, with which every change begins. */
export const toStored = (
  stored: CallsState | null,
  { goal, enabled, count }: CallsView,
  today: string,
): CallsState => ({ goal, enabled, day: today, count, pendingDial: stored?.pendingDial ?? null });

export const tick = (state: CallsState): CallsState => ({
  ...state,
  count: Math.min(MAX_COUNT, state.count + 1),
});

export const untick = (state: CallsState): CallsState => ({
  ...state,
  count: Math.max(0, state.count - 1),
});

/** What to make of the member's return from a call. */
export function resolveReturn(
  dial: PendingDial,
  now: number,
  today: string,
): 'expired' | 'too-short' | 'tick' {
  const away = now - dial.at;
  if (dial.day !== today || away < 0 || away > MAX_PENDING_MS) return 'expired';
  return away < MIN_CALL_MS ? 'too-short' : 'tick';
}
