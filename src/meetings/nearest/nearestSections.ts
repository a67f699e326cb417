/*
 * Turns the chosen target into the sections of the list: one for a position or a city, if there is
 * a target, followed by the online one. Each section brings its rows together with its title and
 * the text for when it is empty, so the panel needs no cases of its own.
 */
import { pl } from '@/text/pl';
import type { MeetingsIndex } from '../records';
import { entriesInCity, type NearbyEntry, nearbyEntries, onlineEntries } from './distances';
import type { Target } from './usePlaceChoice';

interface NearestSection {
  key: 'near' | 'city' | 'online';
  title: string;
  /** What to say when it has none. */
  empty: string;
  /**
   * distanceKm is there for rows found by position and left out for those found by city or online.
   */
  data: (Pick<NearbyEntry, 'entry'> & Partial<NearbyEntry>)[];
}

interface Query {
  index: MeetingsIndex;
  nowMs: number;
  target: Target | null;
  radiusKm: number;
}

export function nearestSections({ index, nowMs, target, radiusKm }: Query) {
  const texts = pl.meetings.nearest;
  const sections: NearestSection[] = [];
  let missingCoordinates = 0;
  if (target?.kind === 'position') {
    const near = nearbyEntries(index, nowMs, target.position, radiusKm);
    missingCoordinates = near.missingCoordinates;
    sections.push({
      key: 'near',
      title: texts.resultsNear(radiusKm),
      empty: texts.noResultsNear(radiusKm),
      data: near.items,
    });
  }
  if (target?.kind === 'city') {
    sections.push({
      key: 'city',
      title: texts.resultsCity(target.city),
      empty: texts.noResultsCity,
      data: entriesInCity(index, nowMs, target.city).map((entry) => ({ entry })),
    });
  }
  // Added last, so sections[0] is the answer to the target whenever there is one; the panel relies
  // on this to scroll to it.
  sections.push({
    key: 'online',
    title: texts.onlineTitle,
    empty: texts.noOnline,
    data: onlineEntries(index, nowMs).map((entry) => ({ entry })),
  });
  return { sections, missingCoordinates };
}
