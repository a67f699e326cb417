import { location } from '@/device/location';
import type { Position } from '@/device/location.contract';
import { inTime } from '@/frame/state/timeLimit';

const LAST_KNOWN_MAX_AGE_MS = 10 * 60_000;
const POSITION_TIMEOUT_MS = 15_000;

type PositionResult =
  { status: 'ok'; position: Position } | { status: 'denied' } | { status: 'error' };

/** Asked for once, at the member's wish; what it answers is neither kept nor sent anywhere. */
export async function getApproximatePosition(): Promise<PositionResult> {
  try {
    if (!(await location.requestPermission())) return { status: 'denied' };
    const known = await location.lastKnown(LAST_KNOWN_MAX_AGE_MS).catch(() => null);
    const position = known ?? (await inTime(POSITION_TIMEOUT_MS, location.current()));
    return { status: 'ok', position };
  } catch {
    return { status: 'error' };
  }
}
