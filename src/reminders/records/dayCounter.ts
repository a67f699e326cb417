/*
 * Reads, checks and reckons with the record of a day counter and its yearly anniversary. Stored
 * text is read leniently and falls back to defaults, while input from the member is refused with
 * the first error found. Days are handled as YYYY-MM-DD strings, and today is passed in by the
 * caller.
 */
import * as v from 'valibot';
import { parserOf, readJson } from '@/api/parser';
import { daysBetween, formatDay, parseDay } from '@/frame/time/dayString';
import { daysInMonth } from '@/frame/time/mmdd';

export const MAX_LABEL_LENGTH = 40;
/** A revealed number hides again after this. */
export const HIDE_AFTER_MS = 30_000;

interface AnniversarySetting {
  enabled: boolean;
  hour: number;
  minute: number;
}

export interface DayCounterState {
  enabled: boolean;
  /** YYYY-MM-DD. */
  startDate: string;
  /** Empty for the usual title. */
  label: string;
  /** The number shows only after a tap. */
  hideNumber: boolean;
  anniversary: AnniversarySetting;
}

/**
 * Leaving the anniversary out stores the default one, switched off at 9:00, and doesn't keep an
 * earlier setting.
 */
export type DayCounterInput = Omit<DayCounterState, 'anniversary'> & {
  anniversary?: AnniversarySetting;
};

export type DayCounterError =
  'label-too-long' | 'date-invalid' | 'date-future' | 'anniversary-time-invalid';

const DEFAULT_ANNIVERSARY: AnniversarySetting = { enabled: false, hour: 9, minute: 0 };

export const DEFAULT_COUNTER: DayCounterState = {
  enabled: false,
  startDate: '',
  label: '',
  hideNumber: true,
  anniversary: DEFAULT_ANNIVERSARY,
};

/**
 * Serves both ways in: a bad time in a stored record falls back to the default, while in input it
 * becomes an error.
 */
const anniversarySchema = () =>
  v.object({
    enabled: v.boolean(),
    hour: v.pipe(v.number(), v.integer(), v.minValue(0), v.maxValue(23)),
    minute: v.pipe(v.number(), v.integer(), v.minValue(0), v.maxValue(59)),
  });

const readAnniversary = parserOf<AnniversarySetting>(anniversarySchema);

/**
 * A bad label, hideNumber or anniversary is replaced on its own. A bad enabled or startDate fails
 * the whole record, and parseStoredCounter then returns the default counter.
 */
const parseCounter = parserOf<DayCounterState>(() =>
  v.object({
    enabled: v.boolean(),
    startDate: v.pipe(
      v.string(),
      v.check((text) => parseDay(text) !== null),
    ),
    label: v.pipe(
      v.fallback(v.string(), ''),
      v.transform((label) => label.trim().slice(0, MAX_LABEL_LENGTH)),
    ),
    hideNumber: v.fallback(v.boolean(), true),
    anniversary: v.fallback(anniversarySchema(), DEFAULT_ANNIVERSARY),
  }),
);

export function parseStoredCounter(stored: string | null): DayCounterState {
  return readJson(stored, parseCounter) ?? DEFAULT_COUNTER;
}

/** The record to store, or the first thing that is wrong with the input. */
export function validateCounter(
  input: DayCounterInput,
  today: string,
): DayCounterState | DayCounterError {
  const label = input.label.trim();
  // Input that is too long is refused, whereas a stored label is cut to the limit.
  if (label.length > MAX_LABEL_LENGTH) return 'label-too-long';
  const days = daysBetween(input.startDate, today);
  if (days === null) return 'date-invalid';
  // Negative when the start lies after today; starting today gives 0 and is allowed.
  if (days < 0) return 'date-future';
  const anniversary = readAnniversary(input.anniversary ?? DEFAULT_ANNIVERSARY);
  if (!anniversary) return 'anniversary-time-invalid';
  const { enabled, startDate, hideNumber } = input;
  return { enabled, startDate, label, hideNumber, anniversary };
}

export function daysSinceStart(
  { startDate }: Pick<DayCounterState, 'startDate'>,
  today: string,
): number | null {
  const days = daysBetween(startDate, today);
  // A start after today counts as 0 days, and null is left for dates that can't be reckoned with.
  return days === null ? null : Math.max(0, days);
}

/** The next ones from a day on. Who started on 29 February celebrates on the 28th in between. */
export function anniversaryDates(startDate: string, fromDay: string, count = 2): string[] {
  const start = parseDay(startDate);
  const from = parseDay(fromDay);
  if (!start || !from) return [];
  const dates: string[] = [];
  // The first anniversary comes a year after the start. From 2024-02-29 and the day 2025-03-01,
  // the year 2025 gives 2025-02-28, which is too early, so the result is 2026-02-28 and
  // 2027-02-28.
  for (let year = Math.max(start.year + 1, from.year); dates.length < count; year++) {
    const day = Math.min(start.day, daysInMonth(year, start.month));
    const date = formatDay(year, start.month, day);
    // Comparing as text works because year, month and day stand in that order with leading zeros.
    // An anniversary on fromDay itself counts.
    if (date >= fromDay) dates.push(date);
  }
  return dates;
}
