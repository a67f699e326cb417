import { type MissingSet, usePublicSetView } from '@/frame/storage/publicSet/usePublicSetView';
import { useMinute } from '@/frame/time/useMinute';
import type { MeetingsIndex, StoredMeetingsSet } from '../records';
import { useMeetingsData } from './MeetingsProvider';
import { useDeviceTimeZone } from './useDeviceTimeZone';

export interface ReadyMeetings {
  kind: 'ready';
  index: MeetingsIndex;
  stored: StoredMeetingsSet;
  nowMs: number;
  deviceZone: string | null;
  /** The time that the set tells of has ended: what it lists may have changed long ago. */
  stale: boolean;
  refreshing: boolean;
  retry: () => void;
}

/** What every screen about meetings starts from. */
export function useMeetingsView(): ReadyMeetings | MissingSet {
  const { state, service } = useMeetingsData();
  const view = usePublicSetView(service, 'meetings');
  const nowMs = useMinute();
  const deviceZone = useDeviceTimeZone();
  const { index } = state;
  if (view.kind !== 'ready') return view;
  if (!index) return { ...view, kind: 'empty' };
  return { ...view, index, nowMs, deviceZone, stale: nowMs >= index.windowToMs };
}
