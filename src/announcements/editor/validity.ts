import { parseDisplayDate, type TypedDate } from '@/admin/kit/dateTexts';
import type { FieldErrors } from '@/api/reply';
import { instantFromWall } from '@/frame/time/wallClock';
import { dayKey, namedZone } from '@/frame/time/zonedTime';
import { pl } from '@/text/pl';

const HOUR_MS = 3_600_000;
const DAY_MS = 24 * HOUR_MS;
const START_MAX_MS = 60 * DAY_MS;
const LONGEST_MS = 90 * DAY_MS;
/** The phone's clock may differ a little from the server's. */
const MARGIN_MS = HOUR_MS;

export const WARSAW = 'Europe/Warsaw';
const zone = namedZone(WARSAW);

/** The days as typed. */
interface TypedDays {
  startsOn: string;
  expiresOn: string;
}

type Validity =
  | { kind: 'invalid'; errors: FieldErrors }
  /** Without a start it begins at once. */
  | { kind: 'valid'; startsAt: number | null; expiresAt: number };

/** When an announcement is to be valid; `keptStart` is for one whose start stays as it is. */
export function readValidity(
  { startsOn, expiresOn }: TypedDays,
  now: number,
  keptStart: number | null = null,
): Validity {
  const start = parseDisplayDate(startsOn);
  const expiry = parseDisplayDate(expiresOn);
  const badDate = [pl.meetingPanel.common.badDate];
  const errors = {
    ...(start.kind === 'invalid' && { starts_at: badDate }),
    ...(expiry.kind !== 'date' && { expires_at: badDate }),
  };
  if (start.kind === 'invalid' || expiry.kind !== 'date') return { kind: 'invalid', errors };

  const startsAt = keptStart === null ? laterStart(start, now) : null;
  const beginsAt = Math.max(keptStart ?? startsAt ?? now, now);
  const latest = beginsAt + LONGEST_MS;
  const expiresAt = pulledBack(
    instantOf(expiry.day, 23, 59) + 59_000,
    latest,
    beginsAt > now ? 0 : MARGIN_MS,
  );
  return { kind: 'valid', startsAt, expiresAt };
}

/** Null for today and for days gone by. */
function laterStart(start: TypedDate, now: number): number | null {
  if (start.kind !== 'date' || start.day <= dayKey(now, WARSAW)) return null;
  return pulledBack(instantOf(start.day, 0, 0), now + START_MAX_MS, MARGIN_MS);
}

/**
 * Who types the last day that is allowed means as long as possible. A day that lies further off
 * stays as typed, for the server to explain.
 */
function pulledBack(wanted: number, limit: number, margin: number): number {
  const isNear = wanted > limit - margin && wanted < limit + DAY_MS;
  return isNear ? limit - margin : wanted;
}

function instantOf(day: string, hour: number, minute: number): number {
  const [year = 0, month = 0, date = 0] = day.split('-').map(Number);
  return instantFromWall(year, month - 1, date, hour, minute, zone);
}
