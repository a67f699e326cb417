import * as v from 'valibot';
import { finiteNumber, parserOf, readJson } from '@/api/parser';

/** The server's list of what lately changed about meetings. */
export interface MeetingChanges {
  serverTime: number;
  /** Older changes were left out. */
  truncated: boolean;
  changes: MeetingChange[];
}

interface MeetingChange {
  slotId: number;
  kind: string;
  detectedAt: number;
}

/** Up to where the member knows of changes. */
export interface SeenMark {
  at: number;
  /** Changes known already that lie so close before `at` that their time alone doesn't tell. */
  keys: string[];
}

export const NO_SEEN: SeenMark = { at: 0, keys: [] };

/** A change may enter the list this much later than it was detected. */
const SEEN_MARGIN_MS = 300_000;

const changeKey = ({ slotId, kind, detectedAt }: MeetingChange) =>
  `${slotId}:${kind}:${detectedAt}`;

const lateChanges = (changes: MeetingChange[], at: number) =>
  changes.filter(({ detectedAt }) => detectedAt > at - SEEN_MARGIN_MS);

export function unseenChanges(changes: MeetingChange[], { at, keys }: SeenMark): MeetingChange[] {
  return lateChanges(changes, at).filter((change) => !keys.includes(changeKey(change)));
}

export function seenAfter({ serverTime, changes }: MeetingChanges, seen: SeenMark): SeenMark {
  const at = Math.max(seen.at, serverTime);
  return { at, keys: [...new Set(lateChanges(changes, at).map(changeKey))].sort() };
}

/** A shortened list may lack changes that the member doesn't know of. */
export function mayHideUnseen({ truncated, changes }: MeetingChanges, seen: SeenMark): boolean {
  if (!truncated) return false;
  const oldest = Math.min(...changes.map(({ detectedAt }) => detectedAt));
  return oldest > seen.at - SEEN_MARGIN_MS;
}

const parseMark = parserOf<SeenMark>(() =>
  v.union([
    // A time alone knows no keys.
    v.pipe(
      finiteNumber(),
      v.gtValue(0),
      v.transform((at) => ({ at, keys: [] })),
    ),
    v.object({ at: v.number(), keys: v.array(v.string()) }),
  ]),
);

export const parseSeen = (stored: string | null): SeenMark =>
  readJson(stored, parseMark) ?? NO_SEEN;
