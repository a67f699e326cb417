import { deviceZone, instantFromWall, wallClock, type Zone } from '@/frame/time/wallClock';
import { untilAllowed } from '../endOptions';
import type { Kind, Visibility } from '../records';
import type { PresenceSnapshot } from '../service/PresenceState';

/** A tap on the reminder to be available. */
export interface ScheduledRequest {
  /** Tells one tap from all others. */
  key: string;
  /** When the notification came; 0 when nobody knows. */
  deliveredAt: number;
  /** The notification said until when, so that the tap may switch on without another question. */
  direct: boolean;
  untilHour: number;
  visibility: Visibility;
}

export type ScheduledStep =
  | { type: 'wait' }
  | { type: 'already-on'; until: number; kind: Kind }
  | { type: 'enable' | 'sheet'; until: number; visibility: Visibility }
  /** The time that the reminder was about is over. */
  | { type: 'passed'; visibility: Visibility };

interface Situation {
  snapshot: PresenceSnapshot;
  serverNow: number;
  /** No meeting of the member's own comes before then. */
  isFreeUntil: (end: number) => boolean;
  zone?: Zone;
}

export function scheduledStep(
  { deliveredAt, direct, untilHour, visibility }: ScheduledRequest,
  { snapshot, serverNow, isFreeUntil, zone = deviceZone }: Situation,
): ScheduledStep {
  const { status, own } = snapshot;
  if (status === 'unknown' || status === 'unconfirmed') return { type: 'wait' };
  if (own) return { type: 'already-on', until: own.expiresAt, kind: own.kind };

  const today = wallClock(serverNow, zone);
  const { year, month, day } = wallClock(deliveredAt, zone);
  const isOfToday = year === today.year && month === today.month && day === today.day;
  const until = instantFromWall(today.year, today.month, today.day, untilHour, 0, zone);
  if (!isOfToday || !untilAllowed(until, serverNow)) return { type: 'passed', visibility };
  const isClear = direct && status === 'ready' && isFreeUntil(until);
  return { type: isClear ? 'enable' : 'sheet', until, visibility };
}
