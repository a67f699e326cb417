import { useCallback, useEffect, useRef, useState } from 'react';
import type { AccountNotice } from '@/account/api/noticesApi';
import { noticesFailureText } from '@/account/notices/noticesFailureText';
import { success } from '@/frame/kit/message';
import { useAction } from '@/frame/kit/useAction';
import { useNewest } from '@/frame/kit/useNewest';
import { getNoticesService } from '@/services';
import { pl } from '@/text/pl';

/** The decisions in view, and the appeals against them. */
export function useNotices() {
  const [notices, setNotices] = useState<readonly AccountNotice[] | null>(null);
  const [loadFailure, setLoadFailure] = useState<string | null>(null);
  const begin = useNewest();
  const areMarked = useRef(false);

  const reload = useCallback(async () => {
    const isNewest = begin();
    const service = getNoticesService();
    const result = await service.list();
    if (!isNewest()) return;
    if (result.kind === 'failed') {
      return setLoadFailure(noticesFailureText(result.reason, result.retryAfterSeconds, false));
    }
    setNotices(result.data.notices);
    setLoadFailure(null);
    if (areMarked.current) return;
    areMarked.current = true;
    const { maxId } = result.data;
    // Left unseen, they are marked at the next visit.
    if (maxId !== null) service.markSeen(maxId).catch(() => undefined);
  }, [begin]);
  useEffect(() => {
    reload();
  }, [reload]);

  const { isBusy, message, say, run } = useAction();
  const appeal = (noticeId: number, text: string) =>
    run(async () => {
      const result = await getNoticesService().appeal(noticeId, text);
      if (result.kind === 'ok') {
        const changed = result.data;
        // A list that is still on its way doesn't know of the appeal.
        begin();
        setNotices((shown) => shown?.map((old) => (old.id === changed.id ? changed : old)) ?? null);
        return say(success(pl.notices.appeal.sent));
      }
      const { reason, retryAfterSeconds } = result;
      say(noticesFailureText(reason, retryAfterSeconds, true));
      // The appeal may have arrived, or the decision have changed: the list tells.
      if (reason !== 'too-short' && reason !== 'rate-limited') await reload();
    });

  return { notices, loadFailure, reload, isBusy, message, appeal };
}
