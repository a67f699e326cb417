import { useCallback, useRef, useState } from 'react';
import type { WriteResult } from '@/account/session/callResults';
import type { FieldErrors } from '@/api/reply';
import { goneAfter, writeFailureText } from './failureTexts';

/** What a form or a button has to say about the last press. */
export interface Notice {
  text: string;
  /** It went well. */
  polite?: boolean;
  /** Only newer data tells what is true now. */
  offersReload?: boolean;
  /** The record is no longer this admin's. */
  isGone?: boolean;
}

export interface Write {
  isBusy: boolean;
  notice: Notice | null;
  errors: FieldErrors;
  /** Nobody knows yet whether what was sent has been saved. */
  isUnanswered: boolean;
  say: (notice: Notice | null, errors?: FieldErrors) => void;
  /** For when newer data has come into view: it tells what an unanswered change has come to. */
  settle: () => void;
  /** Sends one change at a time and tells why it failed; null while another is under way. */
  send: <Data>(change: () => Promise<WriteResult<Data>>) => Promise<WriteResult<Data> | null>;
}

/** `textOf` tells in the feature's own words why a change failed. */
export function useWrite(
  textOf: (result: WriteResult<unknown>) => string | null = writeFailureText,
): Write {
  const isRunning = useRef(false);
  const [isBusy, setBusy] = useState(false);
  const [isUnanswered, setUnanswered] = useState(false);
  const [said, setSaid] = useState<{ notice: Notice | null; errors: FieldErrors }>(SILENCE);

  const say = useCallback(
    (notice: Notice | null, errors: FieldErrors = {}) => setSaid({ notice, errors }),
    [],
  );
  const settle = () => {
    say(null);
    setUnanswered(false);
  };
  const send: Write['send'] = async (change) => {
    if (isRunning.current) return null;
    isRunning.current = true;
    setBusy(true);
    setSaid(SILENCE);
    const result = await change();
    isRunning.current = false;
    setBusy(false);
    // A refusal says nothing about an earlier try.
    setUnanswered((before) => result.kind === 'uncertain' || (before && result.kind !== 'ok'));
    say(noticeOf(result, textOf(result)), 'errors' in result ? result.errors : {});
    return result;
  };
  return { isBusy, isUnanswered, ...said, say, settle, send };
}

const SILENCE = { notice: null, errors: {} };

function noticeOf(result: WriteResult<unknown>, text: string | null): Notice | null {
  if (!text) return null;
  const isOutdated = result.kind === 'conflict' && result.code === 'version_conflict';
  return {
    text,
    offersReload: isOutdated || result.kind === 'uncertain',
    isGone: goneAfter(result),
  };
}
