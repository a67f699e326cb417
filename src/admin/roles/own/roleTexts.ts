/*
 * Turns a member's standing and roles into the lines shown on the account.
 */
import type { RoleBrief, Standing } from '@/account/standing';
import { formatDate } from '@/frame/time/formatDate';
import { pl } from '@/text/pl';
import { scopeText } from '../pieces/groupTexts';

const { mine, status } = pl.account.roles;

export function verificationLine({ verified, verifiedAt }: Standing): string {
  if (!verified) return status.notVerified;
  // A verified member may lack a date, and then the text goes without one.
  return verifiedAt === null ? status.verified : status.verifiedSince(formatDate(verifiedAt));
}

export function roleLine(role: RoleBrief): string {
  const isMain = role.role === 'main_admin';
  // A main admin is described by scope, another role by its group's name, which is left empty when
  // there is no group.
  const line = isMain
    ? `${mine.main}. ${mine.scope(scopeText(role))}`
    : `${mine.meeting}. ${mine.group(role.group?.name ?? '')}`;
  return role.status === 'expired'
    ? `${line} (${isMain ? mine.expired.main : mine.expired.meeting})`
    : line;
}

/** What a resignation is about. */
export const roleName = ({ role, group }: RoleBrief) =>
  role === 'main_admin' ? mine.main : (group?.name ?? mine.meeting);
