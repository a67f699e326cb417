/*
 * Ties one `PeopleList` to the screen's focus, the app's state and React. The list lives as long
 * as the component, `useFocusedInterval` enters, refreshes and leaves it, and its snapshot is cut
 * down to the people whose time hasn't run out. A timer draws again at the next end, so a row goes
 * away without a new answer.
 */
import { useEffect, useState } from 'react';
import { clock } from '@/device/clock';
import { useSnapshot } from '@/frame/state/useSnapshot';
import { getPresenceService } from '@/services';
import { nextExpiryIn } from '../endOptions';
import type { Kind } from '../records';
import { PeopleList, REFRESH_MS } from './PeopleList';
import { useFocusedInterval } from './useFocusedInterval';

interface Options {
  enabled?: boolean;
  /** Nobody sees the list at the moment, though the screen is open. */
  paused?: boolean;
}

/** The people who are available now, kept up to date while the screen is in front. */
export function usePeopleList(kind: Kind, { enabled = true, paused = false }: Options = {}) {
  const service = getPresenceService();
  const [list] = useState(() => new PeopleList(service, clock.monotonicNow, kind));
  const state = useSnapshot(list);
  // On the first run the list already has this kind, and `show` does nothing.
  useEffect(() => list.show(kind), [list, kind]);

  const [isRefreshing, setRefreshing] = useState(false);
  useFocusedInterval(enabled, REFRESH_MS, {
    enter: list.enter,
    tick: () => {
      // Only the timer's refreshes are skipped; entering and resuming still load.
      if (!paused) list.refresh();
    },
    resume: list.resume,
    pause: list.dropAnswer,
    leave: () => {
      list.leave();
      // A pull may still be on its way when the screen is left.
      setRefreshing(false);
    },
  });

  const now = service.serverNow();
  // Right after `kind` changes, the snapshot still belongs to the other list, whose people mustn't
  // appear under the new one.
  const rows = state.kind === kind ? state.items.filter(({ expiresAt }) => expiresAt > now) : [];
  useRedrawAfter(
    nextExpiryIn(
      rows.map(({ expiresAt }) => expiresAt),
      now,
    ),
  );

  return {
    state,
    rows,
    /** Whether the rows are true at this moment. */
    isCurrent: state.kind === kind && state.status === 'ready',
    isRefreshing,
    retry: list.retry,
    pullToRefresh: () => {
      setRefreshing(true);
      list.pull().finally(() => setRefreshing(false));
    },
    hide: list.hide,
  };
}

function useRedrawAfter(waitMs: number | null) {
  const [, redraw] = useState({});
  useEffect(() => {
    if (waitMs === null) return;
    // The extra millisecond puts the drawing past the end, where the filter on `expiresAt` drops
    // the row.
    const timer = setTimeout(() => redraw({}), waitMs + 1);
    return () => clearTimeout(timer);
  }, [waitMs]);
}
