/*
 * Derives the choices for the filters from the meetings at hand, so nothing is offered that no
 * entry has. Countries and languages share one routine that works on codes, while cities are
 * merged by their folded spelling.
 */
import { foldedCity, normalizeText } from '../entries/foldedText';
import { HOME_LANGUAGE, languageCodeOf, languageName } from '../entries/languages';
import { countryCodeOf, countryName, HOME_COUNTRY } from '../entries/places';
import type { MeetingEntry } from '../records';

export interface FilterOption {
  value: string;
  label: string;
}

export const countryOptions = (entries: readonly MeetingEntry[]) =>
  options(
    entries.map(({ location }) => countryCodeOf(location)),
    countryName,
    HOME_COUNTRY,
  );

export const languageOptions = (entries: readonly MeetingEntry[]) =>
  options(
    entries.map(({ slot }) => languageCodeOf(slot)),
    languageName,
    HOME_LANGUAGE,
  );

/** Home comes first, the others by their names. */
function options(codes: string[], nameOf: (code: string) => string, home: string): FilterOption[] {
  // Empty codes are dropped, so that no blank option appears.
  const found = [...new Set(codes)].filter(Boolean);
  return found
    .map((value) => ({ value, label: nameOf(value), order: normalizeText(nameOf(value)) }))
    .sort((a, b) => Number(b.value === home) - Number(a.value === home) || compare(a, b))
    .map(({ value, label }) => ({ value, label }));
}

/**
 * Compares folded names by character code, so that an accented first letter does not push a name
 * to the end.
 */
const compare = (a: { order: string }, b: { order: string }) =>
  a.order < b.order ? -1 : Number(a.order > b.order);

/** The cities of one country, or of all; one that is spelt in several ways appears once. */
export function cityOptions(entries: readonly MeetingEntry[], country?: string | null): string[] {
  const cities = new Map<string, string>();
  for (const entry of entries) {
    const { location } = entry;
    const folded = foldedCity(entry);
    if (!location || folded === '') continue;
    if (country && countryCodeOf(location) !== country) continue;
    // A later spelling replaces the earlier one under the same key: " KRAKOW" and then "Kraków"
    // leave "Kraków".
    cities.set(folded, location.city.trim());
  }
  // Sorts by the folded keys and only then looks up the spelling to show.
  return [...cities.keys()].sort().map((folded) => cities.get(folded) ?? folded);
}
