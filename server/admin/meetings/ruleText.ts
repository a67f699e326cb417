/*
 * Puts a recurrence rule into Polish words, taking them from the panel's own texts so both read
 * alike.
 */
import { meetingPanel } from '../../../src/text/meetingPanel';
import type { Recurrence } from '../../meetings/records';

const { slot, proposal } = meetingPanel;

/** A slot's rule in words, such as "co tydzień, poniedziałek". */
export function ruleText(rule: Recurrence): string {
  // Without a default, strict type checks reject a new pattern here until it has words.
  switch (rule.pattern) {
    case 'daily':
      return 'codziennie';
    case 'weekly':
      return `${slot.weekly}, ${slot.weekdays[rule.weekday]}`;
    case 'biweekly':
      return `${slot.biweekly}, ${slot.weekdays[rule.weekday]}`;
    case 'monthly_nth':
      return `${proposal.monthlyText(slot.nthValues[rule.nth])}, ${slot.weekdays[rule.weekday]}`;
  }
}
