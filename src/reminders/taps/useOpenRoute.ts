import { router, useNavigationContainerRef } from 'expo-router';
import { StackActions } from 'expo-router/react-navigation';
import { useCallback } from 'react';
import { clock } from '@/device/clock';
import { openTab } from '@/frame/kit/openTab';
import { toMmdd } from '@/frame/time/mmdd';
import { localDay } from '@/reading/daily/readingDays';
import { firstSlug } from '@/reading/daily/readingSources';
import { getReadingsService } from '@/services';
import { findOpenScreen, type OpenScreen } from './findOpenScreen';
import type { Route } from './route';

const TABS = ['/', '/meetings', '/people', '/materials'];

/**
 * Leads to a screen: back to it where it is open already, since a second one would hold old data,
 * else over all others. What lies over an open one closes as at "back", so whoever keeps an unsaved
 * text open stays there.
 */
export function useOpenRoute(): (route: Route) => void {
  const navigation = useNavigationContainerRef();
  return useCallback(
    ({ path, params = {} }: Route) => {
      if (TABS.includes(path)) return openTab({ pathname: path, params });
      const stack = navigation.getRootState().routes[0]?.state;
      const screens = (stack?.routes ?? []) as OpenScreen[];
      const open = findOpenScreen(
        screens,
        { path, params },
        {
          source: firstSlug(getReadingsService().getSnapshot()),
          mmdd: toMmdd(localDay(clock.now())),
        },
      );
      if (!open) return router.push({ pathname: path, params });
      const goBack = StackActions.popTo(open.name, open.params);
      navigation.dispatch({ ...goBack, source: open.key, target: stack?.key });
    },
    [navigation],
  );
}
