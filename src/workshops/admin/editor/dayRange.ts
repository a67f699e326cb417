import { displayDate } from '@/admin/kit/dateTexts';
import type { AdminWorkshop } from '../records/adminWorkshop';

/** Such as "14.03.2026 - 15.03.2026". */
export const dayRange = ({ starts_on, ends_on }: Pick<AdminWorkshop, 'starts_on' | 'ends_on'>) =>
  `${displayDate(starts_on)} - ${displayDate(ends_on)}`;
