import { displayDate } from '@/admin/kit/dateTexts';
import { dayKey } from '@/frame/time/zonedTime';

/** An instant's day in Poland, such as "05.03.2026". */
export const shortDate = (instant: string) =>
  displayDate(dayKey(Date.parse(instant), 'Europe/Warsaw'));
