import type { MeetingsPublicSet, StoredMeetingsSet } from '../records';
import { parsePublicSet } from './parsePublicSet';

/**
 * The set's own text, kept from its last writing or reading: most answers only confirm the set,
 * and to write it out anew each time would hold up the phone.
 */
const textOfSet = new WeakMap<MeetingsPublicSet, string>();

const SET_BEGINS = '{"set":';
const afterTheSet = (etag: string | null, checkedAt: number) =>
  `,"etag":${JSON.stringify(etag)},"checked_at":${checkedAt}}`;

export function serializeStored({ set, etag, checkedAt }: StoredMeetingsSet): string {
  const text = textOfSet.get(set) ?? JSON.stringify(set);
  textOfSet.set(set, text);
  return SET_BEGINS + text + afterTheSet(etag, checkedAt);
}

export function deserializeStored(text: string): StoredMeetingsSet | null {
  try {
    const { set: body, etag, checked_at: checkedAt } = JSON.parse(text);
    const set = parsePublicSet(body);
    const isSound =
      set !== null && (etag === null || typeof etag === 'string') && Number.isFinite(checkedAt);
    if (!isSound) return null;
    const end = afterTheSet(etag, checkedAt);
    if (text.startsWith(SET_BEGINS) && text.endsWith(end)) {
      textOfSet.set(set, text.slice(SET_BEGINS.length, -end.length));
    }
    return { set, etag, checkedAt };
  } catch {
    return null;
  }
}
