import { useMinute } from '@/frame/time/useMinute';
import type { MeetingsIndex, StoredMeetingsSet } from '../records';
import { useMeetingsData } from './MeetingsProvider';
import { useDeviceTimeZone } from './useDeviceTimeZone';

interface Refresh {
  refreshing: boolean;
  retry: () => void;
}

export interface ReadyMeetings extends Refresh {
  kind: 'ready';
  index: MeetingsIndex;
  stored: StoredMeetingsSet;
  nowMs: number;
  deviceZone: string | null;
  /** The time that the set tells of has ended: what it lists may have changed long ago. */
  stale: boolean;
}

export type MissingMeetings =
  { kind: 'disabled' } | { kind: 'loading' } | ({ kind: 'empty' } & Refresh);

/** What every screen about meetings starts from. */
export function useMeetingsView(): ReadyMeetings | MissingMeetings {
  const { enabled, state, service } = useMeetingsData();
  const nowMs = useMinute();
  const deviceZone = useDeviceTimeZone();
  if (!enabled) return { kind: 'disabled' };
  const { phase, stored, index, refreshing } = state;
  if (phase !== 'ready') return { kind: 'loading' };
  const retry = () => {
    service.refresh({ force: true }).catch(() => undefined);
  };
  if (!stored || !index) return { kind: 'empty', refreshing, retry };
  const stale = nowMs >= index.windowToMs;
  return { kind: 'ready', index, stored, nowMs, deviceZone, stale, refreshing, retry };
}
