/*
 * Turns a workshop's dates, hours and place into the texts that the list, the card and the
 * calendar event share. The functions are pure and take just the fields they need. Where something
 * isn't known they return an empty string, or null for directions, and the callers decide what to
 * leave out.
 */
import { parseDay } from '@/frame/time/dayString';
import { zoneName } from '@/frame/time/zonedTime';
import { directionsTo } from '@/meetings/card/directions';
import { pl } from '@/text/pl';
import type { Workshop } from './publicSet/workshop';
import { utcMidnight } from './workshopTime';

const texts = pl.workshops;

/** Such as "sobota 14 marca" or "27 lutego - 1 marca 2026". */
export function dateLabel({ starts_on, ends_on }: Pick<Workshop, 'starts_on' | 'ends_on'>): string {
  const first = parseDay(starts_on);
  const last = parseDay(ends_on);
  if (!first || !last) return '';
  // Months count from 1 and the array from 0, so March, 3, reads index 2.
  const monthOf = ({ month }: { month: number }) => pl.today.months[month - 1] ?? '';
  if (starts_on === ends_on) {
    // Midnight and weekday are both taken in UTC; getDay() would give the day before on a phone
    // west of Greenwich.
    const weekday = pl.meetings.weekdays[new Date(utcMidnight(starts_on)).getUTCDay()] ?? '';
    return texts.dateSingle(weekday, first.day, monthOf(first));
  }
  // Years are compared before months: March 2026 and March 2027 have the same month number and
  // would pass for one month.
  if (first.year !== last.year) {
    return texts.dateAcrossYears(
      first.day,
      monthOf(first),
      first.year,
      last.day,
      monthOf(last),
      last.year,
    );
  }
  return first.month === last.month
    ? texts.dateSameMonth(first.day, last.day, monthOf(first), first.year)
    : texts.dateAcrossMonths(first.day, monthOf(first), last.day, monthOf(last), first.year);
}

/** Empty for a workshop that takes whole days. */
export function hoursLabel({
  starts_on,
  ends_on,
  start_time,
  end_time,
  timezone,
}: Pick<Workshop, 'starts_on' | 'ends_on' | 'start_time' | 'end_time' | 'timezone'>): string {
  // One missing time is enough to leave the hours out.
  if (start_time === null || end_time === null) return '';
  const hours = starts_on === ends_on ? texts.hoursSingle : texts.hoursMulti;
  return texts.withZone(hours(start_time, end_time), zoneName(timezone));
}

export const placeLabel = ({ online, city }: Pick<Workshop, 'online' | 'city'>) =>
  online ? texts.online : city;

/** Address and city, as far as they are known. */
const writtenPlace = ({ address, city }: Pick<Workshop, 'address' | 'city'>) =>
  [address ?? '', city]
    .map((part) => part.trim())
    .filter(Boolean)
    .join(', ');

/**
 * ' Rynek 1 ' and 'Kraków' give 'Rynek 1, Kraków'; without an address the city stands alone, with
 * no comma.
 */
export const fullPlace = (workshop: Pick<Workshop, 'online' | 'address' | 'city'>) =>
  workshop.online ? texts.online : writtenPlace(workshop);

/**
 * A city alone gives no directions, and neither does an address made of spaces.
 */
export function workshopDirections(workshop: Pick<Workshop, 'online' | 'address' | 'city'>) {
  if (workshop.online || !workshop.address?.trim()) return null;
  const destinationText = writtenPlace(workshop);
  return { url: directionsTo(destinationText), destinationText };
}
