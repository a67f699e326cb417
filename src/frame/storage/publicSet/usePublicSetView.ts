/*
 * Reduces the state of a published set to one of four views: disabled, loading, ready or empty.
 * The checks run in that order, so a switched-off feature hides even a stored set. Ready and empty
 * both carry `retry`, whose failures are swallowed.
 */
import { useModuleEnabled } from '@/frame/config/ConfigProvider';
import type { ModuleKey } from '@/frame/config/moduleKeys';
import { type Observable, useSnapshot } from '@/frame/state/useSnapshot';

interface Refresh {
  refreshing: boolean;
  /** Asks the server again, however recently it was asked. */
  retry: () => void;
}

export type MissingSet = { kind: 'disabled' } | { kind: 'loading' } | ({ kind: 'empty' } & Refresh);

interface PublicSetState<Stored> {
  phase: string;
  refreshing: boolean;
  hasAsked: boolean;
  stored: Stored | null;
}

interface PublicSetSource<Stored> extends Observable<PublicSetState<Stored>> {
  refresh(options: { force: boolean }): Promise<unknown>;
}

/** What every screen about published data starts from. */
export function usePublicSetView<Stored>(
  source: PublicSetSource<Stored>,
  feature: ModuleKey,
): ({ kind: 'ready'; stored: Stored } & Refresh) | MissingSet {
  const { phase, stored, refreshing, hasAsked } = useSnapshot(source);
  if (!useModuleEnabled(feature)) return { kind: 'disabled' };
  // `hasAsked` turns true once the first request has ended, so a later retry with nothing stored
  // stays 'empty' and shows its busy button instead of falling back to 'loading'.
  const isFirstDownload = !stored && refreshing && !hasAsked;
  if (phase !== 'ready' || isFirstDownload) return { kind: 'loading' };
  const retry = () => {
    source.refresh({ force: true }).catch(() => undefined);
  };
  return stored
    ? { kind: 'ready', stored, refreshing, retry }
    : { kind: 'empty', refreshing, retry };
}
