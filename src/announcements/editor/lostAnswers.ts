import { dayKey } from '@/frame/time/zonedTime';
import type { ManagedAnnouncement } from '../records/managed';
import type { CreateBody, PatchBody } from './requestBodies';
import { WARSAW } from './validity';

/** Whether this record is what an earlier creation without an answer has made. */
export const isMadeBy = (record: ManagedAnnouncement, body: CreateBody): boolean =>
  record.scope === body.scope &&
  isSameTarget(record, body) &&
  record.title === body.title &&
  Date.parse(record.expires_at) === Date.parse(body.expires_at);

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
    Object.entries(texts).every(([field, value]) => record[field] === value) &&
    isSameDay(starts_at, record.starts_at) &&
    isSameDay(expires_at, record.expires_at)
  );
}

const warsawDay = (instant: string) => dayKey(Date.parse(instant), WARSAW);
