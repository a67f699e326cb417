import type { CallEvent } from '@/device/callState.contract';

export interface CallPresence {
  isInCall: boolean;
  /** Whether the newest event has settled it. */
  isKnown: boolean;
  lastMono: number;
}

export const NOTHING_HEARD: CallPresence = {
  isInCall: false,
  isKnown: false,
  lastMono: Number.NEGATIVE_INFINITY,
};

/** Events may come late, and then say nothing new. */
export function hearCall(before: CallPresence, event: CallEvent): CallPresence {
  const { line, messenger, permission, mono } = event;
  if (mono < before.lastMono) return before;
  if (messenger || line === 'offhook' || line === 'ringing') {
    return { isInCall: true, isKnown: true, lastMono: mono };
  }
  // Without the permission only calls in messengers can be seen.
  const isFree = line === 'idle' || permission === 'denied';
  return { isInCall: !isFree && before.isInCall, isKnown: isFree, lastMono: mono };
}

/** Somebody whose phone isn't known to be free is not shown to others. */
export const isBusy = ({ isInCall, isKnown }: CallPresence) => isInCall || !isKnown;
