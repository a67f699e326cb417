/*
 * Picks, from the upcoming meetings that are still scheduled, those near a position, those in a
 * city and the next ones online, and the cities to choose from. Every search starts from
 * attendable; the in-person ones then drop the form "online", so a hybrid meeting counts as in
 * person.
 */
import type { Position } from '@/device/location.contract';
import { isScheduled, upcomingEntries } from '../entries/entries';
import { foldedCity, normalizeText } from '../entries/foldedText';
import { cityOptions } from '../list/filterOptions';
import type { MeetingEntry, MeetingLocation, MeetingsIndex } from '../records';

export const RADIUS_OPTIONS_KM = [10, 30, 100] as const;
export const DEFAULT_RADIUS_KM = 30;
const ONLINE_LIMIT = 5;
const EARTH_DIAMETER_KM = 12_742;

const radians = (degrees: number) => (degrees * Math.PI) / 180;

/** Along the surface of the Earth. */
export function haversineKm(a: Position, b: Position): number {
  const half = (from: number, to: number) => Math.sin(radians(to - from) / 2) ** 2;
  // Runs from 0 for the same point to 1 for opposite ones. From latitude 52 to 52.1 on one
  // longitude only the first term is left, which gives about 11.1 km.
  const h =
    half(a.latitude, b.latitude) +
    Math.cos(radians(a.latitude)) * Math.cos(radians(b.latitude)) * half(a.longitude, b.longitude);
  // Rounding may lift the root a little above 1 for places on opposite sides.
  return EARTH_DIAMETER_KM * Math.asin(Math.min(1, Math.sqrt(h)));
}

export function coordinatesOf(location: MeetingLocation | null): Position | null {
  if (!location) return null;
  const { latitude, longitude } = location;
  // Compared with null and not by truthiness, as 0 is a real coordinate on the equator and the
  // prime meridian.
  return latitude === null || longitude === null ? null : { latitude, longitude };
}

const attendable = (index: MeetingsIndex, nowMs: number) =>
  upcomingEntries(index, nowMs).filter(isScheduled);

const attendableInPerson = (index: MeetingsIndex, nowMs: number) =>
  attendable(index, nowMs).filter(({ slot }) => slot.form !== 'online');

export interface NearbyEntry {
  entry: MeetingEntry;
  distanceKm: number;
}

/** The soonest first: what helps is a meeting that can still be reached, not the closest place. */
export function nearbyEntries(
  index: MeetingsIndex,
  nowMs: number,
  from: Position,
  radiusKm: number,
): { items: NearbyEntry[]; missingCoordinates: number } {
  const items: NearbyEntry[] = [];
  // Counted before the radius is applied, so the number is the same for 10 km and for 100 km.
  let missingCoordinates = 0;
  for (const entry of attendableInPerson(index, nowMs)) {
    const position = coordinatesOf(entry.location);
    if (position) items.push({ entry, distanceKm: haversineKm(from, position) });
    else missingCoordinates++;
  }
  return {
    items: items
      .filter(({ distanceKm }) => distanceKm <= radiusKm)
      .sort((a, b) => a.entry.startMs - b.entry.startMs || a.distanceKm - b.distanceKm),
    missingCoordinates,
  };
}

export function entriesInCity(index: MeetingsIndex, nowMs: number, city: string): MeetingEntry[] {
  // With both sides folded, "lodz" finds "ŁÓDŹ " too. Coordinates play no part here, so places
  // without them are found as well.
  const folded = normalizeText(city);
  return attendableInPerson(index, nowMs).filter((entry) => foldedCity(entry) === folded);
}

/**
 * The limit cuts in the order that upcomingEntries gives: of six online dates the first five stay.
 */
export const onlineEntries = (index: MeetingsIndex, nowMs: number) =>
  attendable(index, nowMs)
    .filter(({ slot }) => slot.form === 'online')
    .slice(0, ONLINE_LIMIT);

export const citiesForPicker = (index: MeetingsIndex, nowMs: number) =>
  cityOptions(attendableInPerson(index, nowMs));
