import { fullAddress } from '../entries/places';
import { coordinatesOf } from '../nearest/distances';
import type { MeetingLocation } from '../records';

const DIRECTIONS = 'https://www.google.com/maps/dir/?api=1&destination=';

/** A map with the way to a place, given by its address. */
export const directionsTo = (address: string) => DIRECTIONS + encodeURIComponent(address);

/** A secure address without blanks; anything else reads "". */
export function safeMapUrl(text: string): string {
  const address = text.trim();
  return /^https:\/\/\S+$/i.test(address) ? address : '';
}

export interface Directions {
  url: string;
  /** What to tell a member whose phone opens no map. */
  destinationText: string;
}

export function buildDirections(location: MeetingLocation | null): Directions | null {
  if (!location) return null;
  const written = fullAddress(location);
  const position = coordinatesOf(location);
  if (position) {
    const pair = `${position.latitude},${position.longitude}`;
    return { url: DIRECTIONS + pair, destinationText: written || pair };
  }
  if (location.address.trim() === '') return null;
  return { url: directionsTo(written), destinationText: written };
}
