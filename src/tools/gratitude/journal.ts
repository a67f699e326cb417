import * as v from 'valibot';
import { finiteNumber, parserOf, readJson } from '@/api/parser';
import { parseDay } from '@/frame/time/dayString';

export const MAX_POINTS = 3;
export const MAX_POINT_LENGTH = 200;
export const MAX_ENTRIES = 3650;

/** What was good on one day. */
export interface GratitudeEntry {
  /** YYYY-MM-DD. */
  date: string;
  points: string[];
  /** Of the day's first save. */
  createdAt: number;
}

export interface Journal {
  entries: GratitudeEntry[];
  /** What this version of the app can't read. It is kept, for one that can. */
  rest: unknown[];
}

const parseEntry = parserOf<GratitudeEntry>(() =>
  v.strictObject({
    date: v.pipe(
      v.string(),
      v.check((date) => parseDay(date) !== null),
    ),
    points: v.pipe(
      v.array(
        v.pipe(
          v.string(),
          v.minLength(1),
          v.maxLength(MAX_POINT_LENGTH),
          v.check((point) => point === point.trim()),
        ),
      ),
      v.minLength(1),
      v.maxLength(MAX_POINTS),
    ),
    createdAt: finiteNumber(),
  }),
);

const parseList = parserOf(() => v.array(v.unknown()));

export function parseJournal(stored: string | null): Journal {
  const journal: Journal = { entries: [], rest: [] };
  const taken = new Set<string>();
  for (const element of readJson(stored, parseList) ?? []) {
    const entry = parseEntry(element);
    if (!entry || taken.has(entry.date) || taken.size === MAX_ENTRIES) {
      journal.rest.push(element);
    } else {
      taken.add(entry.date);
      journal.entries.push(entry);
    }
  }
  return journal;
}

export const newestFirst = (entries: readonly GratitudeEntry[]): GratitudeEntry[] =>
  [...entries].sort((a, b) => (a.date < b.date ? 1 : -1));

/** The points to store of what was typed, or what is wrong with it. */
export function validatePoints(typed: readonly string[]): string[] | 'too-long' | 'empty' {
  const points = typed.slice(0, MAX_POINTS).map((point) => point.trim());
  if (points.some((point) => point.length > MAX_POINT_LENGTH)) return 'too-long';
  const written = points.filter((point) => point !== '');
  return written.length > 0 ? written : 'empty';
}
