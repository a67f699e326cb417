import { useState } from 'react';
import { type GratitudeEntry, MAX_POINTS } from './journal';

interface Draft {
  date: string;
  points: readonly string[];
}

const pointsOf = (entry: GratitudeEntry | undefined): string[] =>
  Array.from({ length: MAX_POINTS }, (_, index) => entry?.points[index] ?? '');

/**
 * The entry in the form. What was typed stays under its day, also past midnight; without it the
 * form follows what is stored.
 */
export function useEntryDraft(entries: readonly GratitudeEntry[], today: string) {
  const [chosenDate, setChosenDate] = useState<string | null>(null);
  const [draft, setDraft] = useState<Draft | null>(null);

  const date = draft?.date ?? chosenDate ?? today;
  const stored = entries.find((entry) => entry.date === date);
  const storedPoints = pointsOf(stored);
  const points = draft?.points ?? storedPoints;

  return {
    date,
    points,
    isStored: stored !== undefined,
    isUnsaved: draft !== null,

    type(index: number, text: string) {
      const typed = points.map((point, at) => (at === index ? text : point));
      const isAsStored = typed.every((point, at) => point === storedPoints[at]);
      setDraft(isAsStored ? null : { date, points: typed });
    },
    /** Shows a day's stored entry and drops what was typed. */
    open(other: string) {
      setDraft(null);
      setChosenDate(other === today ? null : other);
    },
    /** What was typed while the rest was being saved stays. */
    saved() {
      setChosenDate(date === today ? null : date);
      setDraft((current) => (current === draft ? null : current));
    },
  };
}
