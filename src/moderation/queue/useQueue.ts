import { useCallback, useEffect, useRef, useState } from 'react';
import { useAccount } from '@/account/useAccount';
import { getModerationService } from '@/services';
import type { QueueItem, QueuePage } from '../moderationApi';
import type { ModerationFailure } from '../moderationFailure';

export type QueueTab = QueueItem['status'];

/** The reports of one tab, page after page. Of several first pages only the newest counts. */
export function useQueue() {
  const member = useAccount().service.currentAccountId();
  const [tab, setTab] = useState<QueueTab>('open');
  /** A decision may end when its tab has been left: what is loaded then is the tab in view. */
  const inView = useRef(tab);
  const [page, setPage] = useState<QueuePage | null>(null);
  const [failure, setFailure] = useState<ModerationFailure | null>(null);
  const [isLoadingMore, setLoadingMore] = useState(false);
  const newest = useRef(0);

  const reload = useCallback(async ({ emptied = false } = {}) => {
    newest.current += 1;
    const request = newest.current;
    setLoadingMore(false);
    if (emptied) setPage(null);
    const result = await getModerationService().queue(inView.current);
    if (request !== newest.current) return;
    setPage(result.kind === 'ok' ? result.data : null);
    setFailure(result.kind === 'ok' ? null : result.reason);
  }, []);
  useEffect(() => {
    reload();
    return () => {
      newest.current += 1;
    };
  }, [reload]);

  const show = (next: QueueTab) => {
    inView.current = next;
    setTab(next);
    setFailure(null);
    reload({ emptied: true });
  };

  const loadMore = async () => {
    if (!page || page.nextBefore === null || isLoadingMore) return;
    const request = newest.current;
    setLoadingMore(true);
    setFailure(null);
    const result = await getModerationService().queue(tab, page.nextBefore);
    if (request !== newest.current) return;
    setLoadingMore(false);
    if (result.kind === 'failed') return setFailure(result.reason);
    const shown = new Set(page.results.map(({ id }) => id));
    const added = result.data.results.filter(({ id }) => !shown.has(id));
    setPage({ results: [...page.results, ...added], nextBefore: result.data.nextBefore });
  };

  return {
    tab,
    show,
    // Nobody may read who reported them, whatever the server sends.
    items: page?.results.filter(({ target }) => target.personId !== member) ?? null,
    hasMore: page !== null && page.nextBefore !== null,
    failure,
    isLoadingMore,
    loadMore,
    reload,
  };
}
