/*
 * Loads the signed-in member's announcements and keeps them in feedMemory together with the
 * account they belong to. fetchFeed stores the items there and passes on only success or failure;
 * the hook reads the items back through the snapshot. The account is compared both on writing and
 * on reading, so one member's items don't appear for another.
 */
import { useCallback, useEffect } from 'react';
import type { ReadResult } from '@/account/session/callResults';
import { useAccount } from '@/account/useAccount';
import { useFocusLoad } from '@/admin/kit/useFocusLoad';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { useSnapshot } from '@/frame/state/useSnapshot';
import { getAccountService, getAnnouncementsService } from '@/services';
import { feedMemory } from './feedMemory';
import type { Announcement } from './records/announcement';

const NONE: readonly Announcement[] = [];

interface FeedView {
  items: readonly Announcement[];
  isLoading: boolean;
  hasFailed: boolean;
  retry: () => void;
}

/** What the signed-in member may read, asked for anew at every visit of the screen. */
export function useFeed(): FeedView {
  const accountId = useMemberId();
  const held = useSnapshot(feedMemory);
  useEffect(() => {
    if (feedMemory.getSnapshot().accountId !== accountId) feedMemory.set(accountId, NONE);
  }, [accountId]);

  const { state, failure, reload } = useFocusLoad(
    useCallback(() => fetchFeed(accountId), [accountId]),
  );
  // The effect above clears another account's items only after a render, so this comparison is
  // what hides them in the first render after a switch.
  return {
    items: accountId !== null && held.accountId === accountId ? held.items : NONE,
    isLoading: state.kind === 'loading',
    hasFailed: state.kind === 'failed' || failure !== null,
    retry: reload,
  };
}

function useMemberId(): string | null {
  const { state, service } = useAccount();
  const isAvailable = useModuleAvailable('accounts');
  return isAvailable && state.status === 'signed-in' ? service.currentAccountId() : null;
}

async function fetchFeed(accountId: string | null): Promise<ReadResult<null>> {
  // Being signed out counts as success with nothing to read, so no failure is shown.
  if (accountId === null) return { kind: 'ok', data: null };
  const result = await getAnnouncementsService().feed();
  // Somebody else may have signed in meanwhile.
  if (getAccountService().currentAccountId() === accountId) {
    // A failed load also drops the items held from an earlier visit.
    feedMemory.set(accountId, result.kind === 'ok' ? result.data : NONE);
  }
  return result.kind === 'ok' ? { kind: 'ok', data: null } : result;
}
