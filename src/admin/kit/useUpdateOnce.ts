import { useRef } from 'react';
import type { WriteResult } from '@/account/session/callResults';

interface Update<Form, Base, Data> {
  /** Sends what the form changes about the record. */
  update: (form: Form, base: Base) => Promise<WriteResult<Data>>;
  /** Reads the record as it is now from an answer that refuses to change an older one. */
  parse: (state: unknown) => Base | null;
  /** Whether the record says what the form does, as far as it shows. */
  isMadeBy: (record: Base, form: Form) => boolean;
  /** What the form changes that never shows in the record: only sending it again makes sure. */
  secretsOf?: (form: Form) => readonly string[];
}

/**
 * Saves a form over a record that others may change as well. Where only an own try without an
 * answer has changed it, nobody is blamed: what was typed since is saved over that.
 */
export function useUpdateOnce<Form, Base, Data>({
  update,
  parse,
  isMadeBy,
  secretsOf = () => [],
}: Update<Form, Base, Data>) {
  const unanswered = useRef<Form[]>([]);
  const attempt = async (form: Form, base: Base) => {
    const result = await update(form, base);
    if (result.kind === 'uncertain') unanswered.current.push(form);
    if (result.kind === 'ok') unanswered.current = [];
    return result;
  };

  return async (form: Form, base: Base): Promise<WriteResult<Data | Base>> => {
    const result = await attempt(form, base);
    const current = newerRecord(result, parse);
    const isOwn = current && unanswered.current.some((sent) => isMadeBy(current, sent));
    if (!isOwn) return result;
    const secrets = secretsOf(form);
    const isLeftBehind = (secret: string) => !secrets.includes(secret);
    // What has been taken out of the form since may be stored, and nothing here would undo it.
    if (unanswered.current.flatMap(secretsOf).some(isLeftBehind)) return { kind: 'uncertain' };
    // What came before can change the record no more, and is no excuse for its next change.
    unanswered.current = [];
    const isSaved = isMadeBy(current, form) && secrets.length === 0;
    return isSaved ? { kind: 'ok', data: current } : attempt(form, current);
  };
}

/** The record as it has become meanwhile, when the answer tells. */
export const newerRecord = <Data>(
  result: WriteResult<unknown>,
  parse: (state: unknown) => Data | null,
): Data | null =>
  result.kind === 'conflict' && result.code === 'version_conflict' ? parse(result.state) : null;
