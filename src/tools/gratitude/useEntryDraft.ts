import { useState } from 'react';
import { type GratitudeEntry, MAX_POINTS } from './journal';

interface Form {
  /** Null stands for today, whichever day that is by now. */
  date: string | null;
  typed: readonly string[] | null;
  /** What the day's entry said when the typing began. */
  begunFrom: readonly string[];
}

const UNTOUCHED: Form = { date: null, typed: null, begunFrom: [] };

/**
 * The entry in the form. Whoever types writes about that day, also past midnight; without typed
 * text the form follows what is stored.
 */
export function useEntryDraft(entries: readonly GratitudeEntry[], today: string) {
  const [form, setForm] = useState(UNTOUCHED);
  const date = form.date ?? today;
  const stored = entries.find((entry) => entry.date === date)?.points;
  const storedPoints = Array.from({ length: MAX_POINTS }, (_, index) => stored?.[index] ?? '');
  const points = form.typed ?? storedPoints;
  const begunFrom = form.typed ? form.begunFrom : (stored ?? []);
  const showing = (other: string): Form => ({ ...UNTOUCHED, date: other === today ? null : other });

  return {
    date,
    points,
    begunFrom,
    isStored: stored !== undefined,
    isUnsaved: form.typed !== null,

    type(index: number, text: string) {
      const typed = points.map((point, at) => (at === index ? text : point));
      const isAsStored = typed.every((point, at) => point === storedPoints[at]);
      setForm({ date, typed: isAsStored ? null : typed, begunFrom });
    },
    /** Shows a day's stored entry and drops what was typed. */
    open(other: string) {
      setForm(showing(other));
    },
    /** What was typed while the rest was being saved stays, and goes on from there. */
    saved(entry: GratitudeEntry) {
      setForm((now) =>
        now.typed === form.typed ? showing(date) : { ...now, begunFrom: entry.points },
      );
    },
  };
}
