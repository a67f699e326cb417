/*
 * Ties one SponsorsList to the focus of a screen and returns its snapshot together with the
 * actions on it.
 */
import { useFocusEffect } from 'expo-router';
import { useCallback, useEffect, useState } from 'react';
import { useSnapshot } from '@/frame/state/useSnapshot';
import { getSponsorshipService } from '@/services';
import type { SponsorFilters } from '../sponsorshipApi';
import { SponsorsList } from './SponsorsList';

/** The sponsors whom the filters let through, loaded anew at each visit of the screen. */
export function useSponsorsList(filters: SponsorFilters) {
  const [list] = useState(() => new SponsorsList(getSponsorshipService(), filters));
  const [isRefreshing, setRefreshing] = useState(false);
  // On mount these are the filters that the list was made with, so the call does nothing; a real
  // change loads again.
  useEffect(() => list.filter(filters), [list, filters]);
  useFocusEffect(
    useCallback(() => {
      list.enter();
      return () => {
        list.leave();
        setRefreshing(false);
      };
    }, [list]),
  );
  return {
    ...useSnapshot(list),
    isRefreshing,
    retry: list.reload,
    pullToRefresh: () => {
      setRefreshing(true);
      // Unlike reload, load doesn't reset to 'loading' first, so the rows stay visible during the
      // pull.
      list.load().finally(() => setRefreshing(false));
    },
    hide: (personId: string) => list.hide(personId),
  };
}
