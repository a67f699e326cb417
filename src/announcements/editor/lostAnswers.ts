import { isSameContent } from '@/admin/kit/isSameContent';
import { dayKey } from '@/frame/time/zonedTime';
import type { ManagedAnnouncement } from '../records/managed';
import type { CreateBody, PatchBody } from './requestBodies';
import { WARSAW } from './validity';

/** Whether this record is what an earlier creation without an answer has made. */
export function isMadeBy(record: ManagedAnnouncement, body: CreateBody): boolean {
  const { scope, fellowship: _fellowship, region: _region, group_id: _group, ...content } = body;
  const { version, created_at } = record;
  return (
    record.scope === scope &&
    isSameTarget(record, body) &&
    // Without a start of its own it began when it was made.
    hasTaken(record, { version, starts_at: created_at, ...content })
  );
}

function isSameTarget({ fellowship, region, group }: ManagedAnnouncement, body: CreateBody) {
  const isSameFellowship = fellowship?.code === body.fellowship;
  return {
    global: true,
    fellowship: isSameFellowship,
    region: isSameFellowship && region?.code === body.region,
    group: group?.id === body.group_id,
  }[body.scope];
}

/** Whether the record already says all that the change would make it say. */
export function hasTaken(record: ManagedAnnouncement, patch: PatchBody): boolean {
  const { version: _, starts_at, expires_at, ...texts } = patch;
  const isSameDay = (asked: string | undefined, given: string) =>
    asked === undefined || warsawDay(asked) === warsawDay(given);
  return (
    Object.entries(texts).every(([field, value]) => isSameContent(record[field], value)) &&
    isSameDay(starts_at, record.starts_at) &&
    isSameDay(expires_at, record.expires_at)
  );
}

const warsawDay = (instant: string) => dayKey(Date.parse(instant), WARSAW);
