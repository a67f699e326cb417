import { localDay } from '@/frame/time/dayString';
import { deviceZone, wallClock } from '@/frame/time/wallClock';
import { anniversaryDates } from '@/reminders/records/dayCounter';

/** The day on which the next reminder of the anniversary comes; null for a day that isn't one. */
export function nextAnniversary(
  startDate: string,
  { hour, minute }: { hour: number; minute: number },
  now: number,
): string | null {
  if (!(hour <= 23 && minute <= 59)) return null;
  const today = localDay(now);
  const [next, afterNext] = anniversaryDates(startDate, today);
  const clock = wallClock(now, deviceZone);
  const isTooLate = clock.hour * 60 + clock.minute >= hour * 60 + minute;
  return (next === today && isTooLate ? afterNext : next) ?? null;
}
