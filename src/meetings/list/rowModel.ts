/*
 * Turns one meeting into the texts and flags of a row, without drawing anything. The parts of the
 * place and the details are built once and used twice, in the visible fields and in the spoken
 * label, so that both say the same. A part that does not apply is an empty text or false and drops
 * out on joining.
 */
import { a11yJoin } from '@/frame/kit/a11yJoin';
import { pl } from '@/text/pl';
import { isLiveNow } from '../entries/entries';
import { languageMark } from '../entries/languages';
import { countryCodeOf, countryName, districtOf, isForeign, shortAddress } from '../entries/places';
import { dayOf, timeRangeOf, youText } from '../entries/timeTexts';
import type { MeetingEntry, MeetingLocation } from '../records';

export interface RowOptions {
  nowMs: number;
  deviceZone: string | null;
  /**
   * Left out where no distance is known; 0 is a distance and is shown.
   */
  distanceKm?: number;
  showDay?: boolean;
  /** Name the city also where it is in Poland. */
  showCity?: boolean;
}

export interface MeetingRowModel {
  time: string;
  you: string;
  day: string;
  cancelled: boolean;
  moved: boolean;
  live: boolean;
  place: string;
  details: string[];
  /** The whole row in one sentence, for a screen reader. */
  label: string;
}

/**
 * `youText` is called twice because the label wants words in full: "u Ciebie czwartek 19:00 do
 * 20:30" there, "u Ciebie czw. 19:00-20:30" in `you`.
 */
export function rowModel(entry: MeetingEntry, options: RowOptions): MeetingRowModel {
  const { nowMs, deviceZone, distanceKm, showDay = false, showCity = false } = options;
  const day = showDay ? dayOf(entry, nowMs) : '';
  const time = timeRangeOf(entry);
  const live = isLiveNow(entry, nowMs);
  const cancelled = entry.occurrence.status === 'cancelled';
  const { moved } = entry.occurrence;
  // The form decides, not the location: an online meeting may have one, and it is left out.
  const places = entry.slot.form === 'online' ? [] : placeParts(entry.location, showCity);
  const details = detailsOf(entry, distanceKm);
  return {
    time,
    you: youText(entry, deviceZone),
    day,
    cancelled,
    moved,
    live,
    place: places.join(' · '),
    details,
    label: a11yJoin(
      day,
      time,
      youText(entry, deviceZone, true),
      entry.group.name,
      live && pl.meetings.liveNow,
      cancelled && pl.meetings.cancelled,
      moved && pl.meetings.moved,
      ...places,
      ...details,
    ),
  };
}

function placeParts(location: MeetingLocation | null, showCity: boolean): string[] {
  if (!location) return [];
  const city = location.city.trim();
  // Abroad the city is named whatever `showCity` says, with its country: "Berlin, Niemcy". If the
  // city is blank, the country stands alone.
  const cityPart = isForeign(location)
    ? [city, countryName(countryCodeOf(location))].filter(Boolean).join(', ')
    : showCity
      ? city
      : '';
  return [shortAddress(location.address), districtOf(location), cityPart].filter(Boolean);
}

/**
 * Only an online meeting names its platform, and a blank one adds no empty brackets. Distances are
 * whole kilometres, so 0.4 becomes 0.
 */
function detailsOf({ slot, occurrence }: MeetingEntry, distanceKm?: number): string[] {
  const { forms, online, availability, nearest } = pl.meetings;
  const platform = slot.platform.trim();
  const onlineForm = platform ? `${online} (${platform})` : online;
  return [
    slot.form === 'online' ? onlineForm : forms[slot.form],
    availability[occurrence.availability],
    languageMark(slot),
    distanceKm === undefined ? '' : nearest.distance(Math.round(distanceKm)),
  ].filter(Boolean);
}
