import { useModuleEnabled } from '@/frame/config/ConfigProvider';
import { useSnapshot } from '@/frame/state/useSnapshot';
import { getContentService } from '@/services';
import { type ContentIndex, contentIndexOf } from './contentIndex';

interface Refreshable {
  refreshing: boolean;
  /** Asks the server again, however recently it was asked. */
  retry: () => void;
}

/** What every screen about the materials starts from. */
export type ContentView =
  | { kind: 'disabled' }
  | { kind: 'loading' }
  | ({ kind: 'empty' } & Refreshable)
  | ({ kind: 'ready'; index: ContentIndex } & Refreshable);

export function useContentView(): ContentView {
  const enabled = useModuleEnabled('content');
  const service = getContentService();
  const { phase, stored, refreshing } = useSnapshot(service);
  if (!enabled) return { kind: 'disabled' };
  if (phase !== 'ready') return { kind: 'loading' };
  const retry = () => {
    service.refresh({ force: true }).catch(() => undefined);
  };
  return stored
    ? { kind: 'ready', index: contentIndexOf(stored.set), refreshing, retry }
    : { kind: 'empty', refreshing, retry };
}
