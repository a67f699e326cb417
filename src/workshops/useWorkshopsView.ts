import { useModuleEnabled } from '@/frame/config/ConfigProvider';
import { useSnapshot } from '@/frame/state/useSnapshot';
import { useMinute } from '@/frame/time/useMinute';
import { getWorkshopsService } from '@/services';
import type { Workshop } from './publicSet/workshop';

interface Refresh {
  refreshing: boolean;
  retry: () => void;
}

export type MissingWorkshops =
  { kind: 'disabled' } | { kind: 'loading' } | ({ kind: 'empty' } & Refresh);

type WorkshopsView =
  { kind: 'ready'; workshops: readonly Workshop[]; nowMs: number } | MissingWorkshops;

/** What both workshop screens start from. */
export function useWorkshopsView(): WorkshopsView {
  const service = getWorkshopsService();
  const { phase, stored, refreshing } = useSnapshot(service);
  const nowMs = useMinute();
  if (!useModuleEnabled('workshops')) return { kind: 'disabled' };
  if (phase !== 'ready') return { kind: 'loading' };
  if (stored) return { kind: 'ready', workshops: stored.set.workshops, nowMs };
  const retry = () => {
    service.refresh({ force: true }).catch(() => undefined);
  };
  return { kind: 'empty', refreshing, retry };
}
