/*
 * Loads the bookmarks through the service and loads them again whenever the service or the
 * reminders engine notifies, so that a change made elsewhere shows here too. `clearing` is read
 * from the engine's own snapshot and doesn't wait for the list.
 */
import { useEffect } from 'react';
import { useLoaded } from '@/frame/kit/useLoaded';
import { useSnapshot } from '@/frame/state/useSnapshot';
import { getBookmarksService, getRemindersEngine } from '@/services';

/** The bookmarks, newest first: null until they have been read. */
export function useBookmarks() {
  const service = getBookmarksService();
  const engine = getRemindersEngine();
  const clearing = useSnapshot({
    getSnapshot: () => engine.isClearingNow(),
    subscribe: engine.subscribe,
  });
  const { data: bookmarks, hasFailed: error, reload: refresh } = useLoaded(service.list);

  useEffect(() => {
    const unsubscribe = [service.subscribe(refresh), engine.subscribe(refresh)];
    return () => {
      for (const leave of unsubscribe) leave();
    };
  }, [service, engine, refresh]);

  return { bookmarks, error, clearing, refresh };
}
