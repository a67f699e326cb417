/*
 * Keeps the query, the choices and whether the filters are open, and derives the rest in steps:
 * upcoming entries, repaired filters, then sections and options. Each step is memoized on its
 * inputs, so typing regroups the list without rebuilding the options.
 */
import { useMemo, useState } from 'react';
import { upcomingEntries } from '../entries/entries';
import type { MeetingsIndex } from '../records';
import { groupByDay } from './daySections';
import { cityOptions, countryOptions, languageOptions } from './filterOptions';
import { activeFilterCount, filterEntries, NO_FILTERS, normalizeFilters } from './filters';

/** The coming meetings as the member has narrowed them down; none while there is no index. */
export function useMeetingsList(index: MeetingsIndex | null, nowMs: number) {
  const [chosen, setFilters] = useState(NO_FILTERS);
  const [query, setQuery] = useState('');
  const [areFiltersOpen, setFiltersOpen] = useState(false);

  const upcoming = useMemo(() => (index ? upcomingEntries(index, nowMs) : []), [index, nowMs]);
  // Without an index there are no entries, and normalizing would drop a chosen country, language
  // or city; the choices are therefore left alone until data is back. Setting state during render
  // makes React render again at once, and it settles because a repaired record comes back
  // unchanged.
  const filters = useMemo(
    () => (index ? normalizeFilters(chosen, upcoming) : chosen),
    [index, chosen, upcoming],
  );
  // A choice that has vanished stays away when its meetings come back.
  if (filters !== chosen) setFilters(filters);

  const sections = useMemo(
    () => groupByDay(filterEntries(upcoming, filters, query, nowMs), nowMs),
    [upcoming, filters, query, nowMs],
  );
  const options = useMemo(
    () => ({
      cities: cityOptions(upcoming, filters.country),
      countries: countryOptions(upcoming),
      languages: languageOptions(upcoming),
      fellowships: index?.fellowships ?? [],
    }),
    [index, upcoming, filters.country],
  );
  const filterCount = activeFilterCount(filters);
  return {
    sections,
    filters,
    setFilters,
    query,
    setQuery,
    areFiltersOpen,
    toggleFilters: () => setFiltersOpen(!areFiltersOpen),
    options,
    filterCount,
    isSearching: filterCount > 0 || query.trim() !== '',
    // Leaves the filters panel open or closed as it was.
    clear: () => {
      setFilters(NO_FILTERS);
      setQuery('');
    },
  };
}

export type MeetingsListState = ReturnType<typeof useMeetingsList>;
