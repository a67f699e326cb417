/*
 * Turns the route's series and day into a page, or into a message that says why there is none. The
 * checks run from the general to the particular: feature off, invalid day, stored copies not read
 * yet, series without days on this phone. Only the last goes to `NoSeries`, which finds the reason
 * and offers a way out.
 */
import { useRouter } from 'expo-router';
import { useRouteParameters } from '@/frame/state/useRouteParameters';
import { parseMmdd, toMmdd } from '@/frame/time/mmdd';
import { pl } from '@/text/pl';
import { ReaderAppearance } from '../reader/ReaderAppearance';
import { ReadingBody } from './ReadingBody';
import { ReadingMessage } from './ReadingMessage';
import { selectedSlugs } from './readingSources';
import { useReadingsData } from './useReadingsData';

const texts = pl.readings;

/** What one series has for one day of the year. */
export function ReadingScreen() {
  const { source = '', mmdd } = useRouteParameters();
  const { enabled, state } = useReadingsData();
  const day = parseMmdd(mmdd);
  if (!enabled) return null;
  if (!day) return <ReadingMessage text={texts.invalidDay} />;
  if (state.phase !== 'ready') return <ReadingMessage text={texts.loading} />;
  const series = state.sets.get(source);
  if (!series) return <NoSeries slug={source} />;
  // The key builds the body anew for another series or day, so an open day picker doesn't stay
  // behind.
  return (
    <ReaderAppearance>
      <ReadingBody key={`${source} ${toMmdd(day)}`} series={series} day={day} />
    </ReaderAppearance>
  );
}

function NoSeries({ slug }: { slug: string }) {
  const router = useRouter();
  const { state, service } = useReadingsData();
  // Undefined while no list is known, which the next condition has to catch before this counts as
  // "not listed".
  const isListed = state.sources?.some((source) => source.slug === slug);
  // Either the list itself is missing or a selected series has no days here yet: a fetch can help
  // with both, so a retry is offered once none is running.
  if (!state.sources || (isListed && selectedSlugs(state).includes(slug))) {
    if (state.refreshing) return <ReadingMessage text={texts.loading} />;
    const button = { label: texts.retry, onPress: () => service.refresh({ force: true }) };
    return <ReadingMessage text={texts.noData} button={button} />;
  }
  if (!isListed) return <ReadingMessage text={texts.unknownSeries} />;
  const openSettings = () => router.push('/settings/readings');
  return (
    <ReadingMessage
      text={texts.disabledSeries}
      button={{ label: texts.openSettings, onPress: openSettings }}
    />
  );
}
