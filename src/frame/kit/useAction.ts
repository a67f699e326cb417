import { useCallback, useRef, useState } from 'react';
import { pl } from '@/text/pl';
import { error, type Message } from './message';
import { useAwaitedWork } from './reveal';

/** What a screen does at the press of a button, and what it has to say about it. */
export interface Action {
  isBusy: boolean;
  message: Message | null;
  /** A bare text tells of a failure. */
  say: (message: Message | string | null) => void;
  /**
   * Takes back what was said before, and is busy until the work ends, however it ends. A second
   * press meanwhile does nothing.
   */
  run: (work: () => Promise<unknown>) => void;
}

export function useAction(): Action {
  const [isBusy, setBusy] = useState(false);
  const [message, setMessage] = useState<Message | null>(null);
  useAwaitedWork(isBusy);
  // The second press may come before the first one has been shown.
  const isRunning = useRef(false);

  const say = useCallback(
    (next: Message | string | null) => setMessage(typeof next === 'string' ? error(next) : next),
    [],
  );
  const run = useCallback(
    (work: () => Promise<unknown>) => {
      if (isRunning.current) return;
      isRunning.current = true;
      setBusy(true);
      say(null);
      work()
        .catch(() => say(pl.common.errors.generic))
        .finally(() => {
          isRunning.current = false;
          setBusy(false);
        });
    },
    [say],
  );
  return { isBusy, message, say, run };
}
