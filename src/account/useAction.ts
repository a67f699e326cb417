import { useCallback, useState } from 'react';
import { pl } from '@/text/pl';

/** What a screen does at the press of a button, and what it has to say about it. */
export interface Action {
  isBusy: boolean;
  message: string | null;
  /** The message tells of a success. */
  isGood: boolean;
  say: (message: string | null, options?: { isGood: boolean }) => void;
  /** Busy until the work ends, however it ends. */
  run: (work: () => Promise<unknown>) => void;
  /** The same, after taking back what was said before. */
  start: (work: () => Promise<unknown>) => void;
}

type Said = Pick<Action, 'message' | 'isGood'>;

const NOTHING: Said = { message: null, isGood: false };

export function useAction(): Action {
  const [isBusy, setBusy] = useState(false);
  const [{ message, isGood }, setSaid] = useState<Said>(NOTHING);
  const say = useCallback(
    (text: string | null, options = { isGood: false }) => setSaid({ message: text, ...options }),
    [],
  );
  const run = (work: () => Promise<unknown>) => {
    setBusy(true);
    work()
      .catch(() => say(pl.account.errors.generic))
      .finally(() => setBusy(false));
  };
  const start = (work: () => Promise<unknown>) => {
    say(null);
    run(work);
  };
  return { isBusy, message, isGood, say, run, start };
}
