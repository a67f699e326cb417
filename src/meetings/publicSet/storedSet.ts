import type { MeetingsPublicSet, StoredMeetingsSet } from '../records';
import { parsePublicSet } from './parsePublicSet';

/**
 * The text in which a set was last read or written, and where its check begins there. Most answers
 * only confirm the set, and to write it out anew each time would hold up the phone.
 */
const written = new WeakMap<MeetingsPublicSet, { text: string; checkFrom: number }>();

const checkText = ({ etag, checkedAt }: Omit<StoredMeetingsSet, 'set'>) =>
  `,"etag":${JSON.stringify(etag)},"checked_at":${checkedAt}}`;

export function serializeStored(stored: StoredMeetingsSet): string {
  const before = written.get(stored.set);
  const set = before
    ? before.text.slice(0, before.checkFrom)
    : `{"set":${JSON.stringify(stored.set)}`;
  const text = set + checkText(stored);
  written.set(stored.set, { text, checkFrom: set.length });
  return text;
}

export function deserializeStored(text: string): StoredMeetingsSet | null {
  try {
    const { set: body, etag, checked_at: checkedAt } = JSON.parse(text);
    const set = parsePublicSet(body);
    const isSound =
      set !== null && (etag === null || typeof etag === 'string') && Number.isFinite(checkedAt);
    if (!isSound) return null;
    const check = checkText({ etag, checkedAt });
    // Written by this very code, which puts the set first.
    if (text.startsWith('{"set":') && text.endsWith(check)) {
      written.set(set, { text, checkFrom: text.length - check.length });
    }
    return { set, etag, checkedAt };
  } catch {
    return null;
  }
}
