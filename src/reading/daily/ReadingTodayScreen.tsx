/*
 * Draws no reading itself: it shows the loading text until the stored data is there, then replaces
 * itself with the page of the first series, or goes home if there is none. Replacing keeps this
 * address out of the way of "back".
 */
import { useRouter } from 'expo-router';
import { useEffect } from 'react';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { useRouteParameters } from '@/frame/state/useRouteParameters';
import { parseMmdd, toMmdd } from '@/frame/time/mmdd';
import { useToday } from '@/frame/time/useToday';
import { pl } from '@/text/pl';
import { ReadingMessage } from './ReadingMessage';
import { localDay } from './readingDays';
import { firstSlug } from './readingSources';
import { useReadingsData } from './useReadingsData';

/** Reminders open this address: it leads on to the first series that the member reads. */
export function ReadingTodayScreen() {
  const router = useRouter();
  const { day, listen } = useRouteParameters();
  const { enabled, state } = useReadingsData();
  const canListen = useModuleAvailable('listen');
  const now = useToday();

  const isReady = enabled && state.phase === 'ready';
  const slug = firstSlug(state);
  // A missing or invalid day in the address falls back to today.
  const mmdd = toMmdd(parseMmdd(day) ?? localDay(now));
  const query = listen === '1' && canListen ? '?listen=1' : '';
  useEffect(() => {
    // Before the stored copies are read, a missing slug proves nothing, and leaving then would end
    // at the home page.
    if (!isReady) return;
    if (slug) router.replace(`/readings/${slug}/${mmdd}${query}`);
    else router.dismissTo('/');
  }, [isReady, slug, mmdd, query, router]);

  return enabled ? <ReadingMessage text={pl.readings.loading} /> : null;
}
