/*
 * Makes sample reports about group 11, two new and one resolved, dated back from `now`.
 */
import { DAY_MS } from '../../rateLimits';
import type { Report } from '../records';

/** What people have said about the group that Ewa runs. */
export function townReports(now: number): Report[] {
  // `number` is both the id's last digit and the age in days, so it must be a single digit: report
  // 9 came nine days ago and was resolved a day later.
  const report = (number: number, given: Partial<Report>): Report => ({
    id: `c0000000-0000-4000-8000-00000000000${number}`,
    group_id: 11,
    slot_id: null,
    reason: 'other',
    message: '',
    createdAt: now - number * DAY_MS,
    status: 'new',
    resolvedAt: null,
    ...given,
  });
  return [
    report(1, { reason: 'online_link', slot_id: 1102, message: 'Link prowadzi donikąd.' }),
    report(2, { reason: 'time_changed', message: 'W poniedziałki zaczynacie chyba o 18:30?' }),
    report(9, {
      reason: 'address_wrong',
      message: 'To jest drugie wejście.',
      status: 'resolved',
      resolvedAt: now - 8 * DAY_MS,
    }),
  ];
}
