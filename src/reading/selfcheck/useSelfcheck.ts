import { useRef, useState } from 'react';
import { clock } from '@/device/clock';
import { useStepBack } from '@/frame/kit/useStepBack';

/** A second tap on an answer would otherwise answer the next question, unread. */
const ANSWER_LOCK_MS = 300;

type Phase = 'start' | 'question' | 'result';

interface Progress {
  phase: Phase;
  index: number;
  /** By question; true for a yes. */
  answers: readonly (boolean | undefined)[];
}

const START: Progress = { phase: 'start', index: 0, answers: [] };

/** Leads through the questions one by one. The answers live here and nowhere else. */
export function useSelfcheck(questionCount: number) {
  const [progress, setProgress] = useState(START);
  const lockedUntil = useRef(0);
  const { phase, index, answers } = progress;

  const go = (change: Partial<Progress>) => {
    lockedUntil.current = clock.monotonicNow() + ANSWER_LOCK_MS;
    setProgress({ ...progress, ...change });
  };
  const isLast = index === questionCount - 1;
  const next = (change: Partial<Progress> = {}) =>
    go({ ...change, ...(isLast ? { phase: 'result' } : { index: index + 1 }) });
  const back = () => go({ index: index - 1 });

  useStepBack(phase === 'question' && index > 0 ? back : null);

  return {
    ...progress,
    begin: () => go({ phase: 'question' }),
    /** Stays with the question when there is something to read first. */
    answer(yes: boolean, { stay }: { stay: boolean }) {
      if (clock.monotonicNow() < lockedUntil.current) return;
      const answered = { answers: Object.assign([...answers], { [index]: yes }) };
      if (stay) setProgress({ ...progress, ...answered });
      else next(answered);
    },
    next: () => next(),
    back,
    restart: () => setProgress(START),
  };
}
