import * as v from 'valibot';
import { parserOf } from '@/api/parser';
import type { SpeechEventName } from '@/device/speech.contract';

export interface SpeechStatus {
  engine: 'ok' | 'unavailable';
  /** The kind of voice that would speak Polish. */
  voice: 'local' | 'unknown_local' | 'network' | 'none';
}

/** What the phone reports of a run of speaking, which the session names. */
export type SpeechEvent = { session: number } & (
  | { type: 'chunk'; index: number }
  | { type: 'done' }
  | { type: 'error'; index: number; online: boolean | null }
  | { type: 'interrupted'; reason: 'noisy' | 'focus' }
);

const count = () => v.pipe(v.number(), v.integer(), v.minValue(0));

const parseStatus = parserOf(() =>
  v.object({
    engine: v.literal('ok'),
    voice: v.fallback(v.picklist(['local', 'unknown_local', 'network', 'none']), 'none'),
  }),
);

/** An answer that makes no sense means that nothing can speak. */
export function readStatus(answer: unknown): SpeechStatus {
  return parseStatus(answer) ?? { engine: 'unavailable', voice: 'none' };
}

const parseChunk = parserOf(() => v.object({ session: count(), index: count() }));
const parseDone = parserOf(() => v.object({ session: count() }));
const parseError = parserOf(() =>
  v.object({
    session: count(),
    index: count(),
    code: v.string(),
    online: v.fallback(v.nullable(v.boolean()), null),
  }),
);
const parseInterrupted = parserOf(() =>
  v.object({ session: count(), reason: v.picklist(['noisy', 'focus']) }),
);

/** Null for a report that makes no sense. */
export const readEvent: Record<SpeechEventName, (payload: unknown) => SpeechEvent | null> = {
  onChunkStart: (payload) => typed('chunk', parseChunk(payload)),
  onDone: (payload) => typed('done', parseDone(payload)),
  onError: (payload) => typed('error', parseError(payload)),
  onInterrupted: (payload) => typed('interrupted', parseInterrupted(payload)),
};

const typed = <Type extends string, Payload extends object>(type: Type, payload: Payload | null) =>
  payload && { type, ...payload };
