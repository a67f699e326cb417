import { useCallback, useState } from 'react';
import { useAccount } from '@/account/useAccount';
import { usePages } from '@/frame/kit/usePages';
import { getModerationService } from '@/services';
import type { QueueItem } from '../moderationApi';

export type QueueTab = QueueItem['status'];

/** The reports of one tab, page after page. */
export function useQueue() {
  const member = useAccount().service.currentAccountId();
  /** Each is a list of its own, also of the same tab. */
  const [shown, setShown] = useState<{ tab: QueueTab }>({ tab: 'open' });
  const load = useCallback(
    async (before: number | null) => {
      const result = await getModerationService().queue(shown.tab, before);
      if (result.kind === 'failed') return result;
      const { results, nextBefore } = result.data;
      return { kind: 'ok', data: { items: results, next: nextBefore } } as const;
    },
    [shown],
  );
  const list = usePages(load);
  // Nobody decides by a list that may be old.
  const items = list.isOld ? null : list.items;

  return {
    tab: shown.tab,
    show: (tab: QueueTab) => setShown({ tab }),
    // Nobody may read who reported them, whatever the server sends.
    items: items?.filter(({ target }) => target.personId !== member) ?? null,
    hasMore: items !== null && list.hasMore,
    failure: list.failure,
    isLoading: list.isLoading,
    loadMore: list.loadMore,
    reload: list.reload,
    /** Loads anew with nothing in view meanwhile. */
    startOver: () => setShown((list) => ({ ...list })),
  };
}
