/*
 * Looks for a point by kind, then by automatic source, then by reason, and words it as a rule.
 */
import { pl } from '@/text/pl';
import type { AccountNotice } from '../api/noticesApi';

/** The point of the terms that a decision rests on. */
export function ruleText({ kind, source, reason }: AccountNotice): string {
  const { kindRulePoints, rulePoints, rule, ruleAutomatic, ruleGeneral } = pl.notices;
  // Typed as partial so that a kind without its own point gives undefined and falls through.
  const pointsByKind: Partial<Record<AccountNotice['kind'], string>> = kindRulePoints;
  const pointsByReason: Partial<Record<string, string>> = rulePoints;
  const point =
    pointsByKind[kind] ??
    (source === 'automatic' ? ruleAutomatic : pointsByReason[reason ?? 'other']);
  return point ? rule(point) : ruleGeneral;
}
