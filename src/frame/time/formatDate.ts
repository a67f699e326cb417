import { pl } from '@/text/pl';
import { deviceZone, wallClock } from './wallClock';

/** Such as "5 marca 2025", in the phone's time zone. */
export function formatDate(instant: number): string {
  const { year, month, day } = wallClock(instant, deviceZone);
  return `${day} ${pl.today.months[month]} ${year}`;
}
