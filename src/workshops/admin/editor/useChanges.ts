import { useRef } from 'react';
import type { WriteResult } from '@/account/session/callResults';
import { isGone, readFailureText } from '@/admin/kit/failureTexts';
import { useWrite, type Write } from '@/admin/kit/useWrite';
import { confirmAction } from '@/frame/kit/confirmAction';
import type { AdminWorkshop } from '../records/adminWorkshop';
import { writeText } from '../writeText';

interface Question {
  title: string;
  body: string;
  yes: string;
}

interface ChangeOptions {
  /** To be answered first. */
  ask?: Question | false;
  /** What is said when it went well. */
  done?: string;
  /** It only reads, so it can simply be tried again. */
  isReload?: boolean;
}

export interface Changes extends Omit<Write, 'send'> {
  /** Makes one change at a time; true when it went through. */
  make: (
    change: () => Promise<WriteResult<AdminWorkshop>>,
    options?: ChangeOptions,
  ) => Promise<boolean>;
}

/** Changes to one workshop; `adopt` takes what each has made of it. */
export function useChanges(adopt: (record: AdminWorkshop) => void): Changes {
  const { send, ...write } = useWrite(writeText);
  // A second tap may come before the question has covered the button.
  const isAsking = useRef(false);
  const agreed = async ({ title, body, yes }: Question) => {
    if (isAsking.current) return false;
    isAsking.current = true;
    const isSure = await confirmAction(title, body, yes);
    isAsking.current = false;
    return isSure;
  };

  const make: Changes['make'] = async (change, { ask, done, isReload } = {}) => {
    if (ask && !(await agreed(ask))) return false;
    const result = await send(change);
    if (isReload && result?.kind === 'failed' && !isGone(result.reason)) {
      write.say({ text: readFailureText(result.reason), offersReload: true });
    }
    if (result?.kind !== 'ok') return false;
    adopt(result.data);
    if (done) write.say({ text: done, polite: true });
    return true;
  };
  return { ...write, make };
}
