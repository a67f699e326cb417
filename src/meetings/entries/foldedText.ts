import type { MeetingEntry, MeetingGroup, MeetingLocation } from '../records';
import { districtOf } from './places';

const LATIN: Record<string, string> = {
  ą: 'a',
  ć: 'c',
  ę: 'e',
  ł: 'l',
  ń: 'n',
  ó: 'o',
  ś: 's',
  ź: 'z',
  ż: 'z',
};

/** People type "lodz" and mean "Łódź". */
export function normalizeText(text: string): string {
  const latin = text.toLowerCase().replace(/[ąćęłńóśźż]/g, (letter) => LATIN[letter] ?? letter);
  return latin.trim();
}

const cities = new WeakMap<MeetingLocation, string>();

/** The entry's city without Polish letters; "" without a place. */
export function foldedCity({ location }: MeetingEntry): string {
  if (!location) return '';
  let city = cities.get(location);
  if (city === undefined) {
    city = normalizeText(location.city);
    cities.set(location, city);
  }
  return city;
}

const searchTexts = new WeakMap<MeetingGroup, Map<MeetingLocation | null, string>>();

/**
 * What a search looks through. Kept for each group and place: to fold it for every date at every
 * letter typed would take the phone a quarter of a second.
 */
export function searchTextOf({ group, location }: MeetingEntry): string {
  let ofGroup = searchTexts.get(group);
  if (!ofGroup) {
    ofGroup = new Map();
    searchTexts.set(group, ofGroup);
  }
  let text = ofGroup.get(location);
  if (text === undefined) {
    const parts = [group.name, location?.city, location?.address, districtOf(location)];
    text = normalizeText(parts.map((part) => part ?? '').join(' '));
    ofGroup.set(location, text);
  }
  return text;
}
