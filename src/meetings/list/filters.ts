/*
 * Narrows entries by a record of choices and a search text, and repairs that record when the
 * entries change. The choices are one record that is replaced, not altered, and `NO_FILTERS` is
 * both its start and the measure for counting. Normalizing belongs before filtering: otherwise a
 * country that has disappeared would go on emptying the list.
 */
import { isScheduled, weekdayOf } from '../entries/entries';
import { foldedCity, normalizeText, searchTextOf } from '../entries/foldedText';
import { languageCodeOf } from '../entries/languages';
import { countryCodeOf } from '../entries/places';
import type { Availability, MeetingEntry, MeetingForm, MeetingType } from '../records';
import { cityOptions, countryOptions, type FilterOption, languageOptions } from './filterOptions';

const SOON_WINDOW_MS = 2 * 3_600_000;

/** To choose from a single country or language would change nothing. */
export const MIN_OPTIONS_FOR_GROUP = 2;

/** Null where a filter lets everything through. */
export interface MeetingFilters {
  form: MeetingForm | null;
  meetingType: MeetingType | null;
  availability: Availability | null;
  /**
   * A name, matched in any spelling, while country and language are codes.
   */
  city: string | null;
  /** From Sunday 0. */
  weekday: number | null;
  fellowship: string | null;
  country: string | null;
  language: string | null;
  /** Only what runs now or begins within two hours. */
  soon: boolean;
}

export const NO_FILTERS: MeetingFilters = {
  form: null,
  meetingType: null,
  availability: null,
  city: null,
  weekday: null,
  fellowship: null,
  country: null,
  language: null,
  soon: false,
};

/**
 * Walks the keys of `NO_FILTERS`, so a new filter is counted only once it has a default there.
 * Comparing with the default, not testing for truth, makes Sunday, 0, count as a choice.
 */
export function activeFilterCount(filters: MeetingFilters): number {
  const names = Object.keys(NO_FILTERS) as (keyof MeetingFilters)[];
  return names.filter((name) => filters[name] !== NO_FILTERS[name]).length;
}

/** Drops choices that the entries no longer offer; the same record when there are none. */
export function normalizeFilters(
  filters: MeetingFilters,
  entries: readonly MeetingEntry[],
): MeetingFilters {
  const country = stillOffered(filters.country, () => countryOptions(entries));
  const language = stillOffered(filters.language, () => languageOptions(entries));
  // Comes after the country, because the cities on offer depend on the country that has survived.
  const city = stillAmong(filters.city, () => cityOptions(entries, country));
  // The caller compares records by identity and sets state while rendering; a fresh copy each time
  // would make it render without end.
  const isSame =
    country === filters.country && language === filters.language && city === filters.city;
  return isSame ? filters : { ...filters, country, language, city };
}

/**
 * Takes a function, so the options are worked out only when there is a choice to check. A choice
 * goes even if it is the single option left: with nothing but "DE" on offer, "DE" becomes null.
 */
function stillOffered(choice: string | null, options: () => FilterOption[]): string | null {
  if (choice === null) return null;
  const offered = options();
  const isOffered =
    offered.length >= MIN_OPTIONS_FOR_GROUP && offered.some(({ value }) => value === choice);
  return isOffered ? choice : null;
}

/**
 * Needs no minimum of options, unlike the above, and keeps the spelling that was chosen.
 */
function stillAmong(city: string | null, cities: () => string[]): string | null {
  if (city === null) return null;
  const folded = normalizeText(city);
  return cities().some((offered) => normalizeText(offered) === folded) ? city : null;
}

/** The entries that pass every filter and in which the query occurs, letter by letter. */
export function filterEntries(
  entries: readonly MeetingEntry[],
  filters: MeetingFilters,
  query: string,
  nowMs: number,
): MeetingEntry[] {
  const passes = filterOf(filters, nowMs);
  // A blank query folds to an empty text, which occurs in every entry and so excludes none.
  const sought = normalizeText(query);
  return entries.filter((entry) => passes(entry) && searchTextOf(entry).includes(sought));
}

/**
 * Folds the chosen city once for the whole run, not for every entry. Each test asks for null
 * explicitly, since weekday 0 is a real choice.
 */
function filterOf(filters: MeetingFilters, nowMs: number) {
  const { form, meetingType, availability, weekday, fellowship, country, language } = filters;
  const city = filters.city === null ? null : normalizeText(filters.city);
  return (entry: MeetingEntry) => {
    const { occurrence, slot, group, location } = entry;
    return (
      (form === null || slot.form === form) &&
      (meetingType === null || occurrence.meeting_type === meetingType) &&
      (availability === null || occurrence.availability === availability) &&
      (city === null || foldedCity(entry) === city) &&
      (fellowship === null || group.fellowship === fellowship) &&
      (country === null || countryCodeOf(location) === country) &&
      (language === null || languageCodeOf(slot) === language) &&
      (weekday === null || weekdayOf(entry) === weekday) &&
      (!filters.soon || isSoon(entry, nowMs))
    );
  };
}

/**
 * With the clock at 11:00 a meeting at 13:00 still passes and one at 13:01 does not. One that ends
 * at this very instant is out already.
 */
const isSoon = (entry: MeetingEntry, nowMs: number) =>
  isScheduled(entry) && entry.endMs > nowMs && entry.startMs <= nowMs + SOON_WINDOW_MS;
