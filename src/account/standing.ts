/*
 * Reads from a server reply which administrative roles a member holds, and answers what they
 * allow. The schemas check the reply and turn its snake_case fields into the shape used here. The
 * questions about rights go through activeRoles, so an expired or revoked role grants nothing.
 */
import * as v from 'valibot';
import { dateTime, finiteNumber, parserOf } from '@/api/parser';

interface Region {
  code: string;
  name: string;
}

export interface GroupBrief {
  id: number;
  name: string;
  fellowship: string;
  region: Region | null;
  status: string;
}

export interface RoleBrief {
  id: number;
  role: 'main_admin' | 'meeting_admin';
  status: 'active' | 'expired' | 'revoked';
  group: GroupBrief | null;
  /** A main admin's limits; null is no limit. */
  scopeFellowship: string | null;
  /**
   * Compared by its code alone. A role limited to a region does not cover a question asked with a
   * null region.
   */
  scopeRegion: Region | null;
  grantedAt: number;
}

/** Which roles the member holds in the administration of meetings, and whether they are verified. */
export interface Standing {
  roles: RoleBrief[];
  verified: boolean;
  verifiedAt: number | null;
}

/**
 * The object and its roles array are shared by everyone who uses them, so neither may be changed
 * in place.
 */
export const NO_STANDING: Standing = { roles: [], verified: false, verifiedAt: null };

const regionSchema = () => v.object({ code: v.string(), name: v.string() });

const groupSchema = () =>
  v.object({
    id: finiteNumber(),
    name: v.string(),
    fellowship: v.string(),
    region: v.nullish(regionSchema(), null),
    status: v.string(),
  });

/**
 * A missing field and an explicit null both become null here. A role or status outside the
 * picklists fails the whole list it stands in, not just that one role.
 */
const roleSchema = () =>
  v.pipe(
    v.object({
      id: finiteNumber(),
      role: v.picklist(['main_admin', 'meeting_admin']),
      status: v.picklist(['active', 'expired', 'revoked']),
      group: v.nullish(groupSchema(), null),
      scope_fellowship: v.nullish(v.string(), null),
      scope_region: v.nullish(regionSchema(), null),
      granted_at: dateTime(),
    }),
    v.transform(
      ({ scope_fellowship, scope_region, granted_at, ...role }): RoleBrief => ({
        ...role,
        scopeFellowship: scope_fellowship,
        scopeRegion: scope_region,
        grantedAt: granted_at,
      }),
    ),
  );

export const parseGroupBrief = parserOf<GroupBrief>(groupSchema);
export const parseRoleList = parserOf<RoleBrief[]>(() => v.array(roleSchema()));

/**
 * Missing roles or verified get their defaults, but a null in them is refused; only verified_at
 * may be either missing or null.
 */
const parseStandingMembers = parserOf<Standing>(() =>
  v.pipe(
    v.object({
      roles: v.optional(v.array(roleSchema()), []),
      verified: v.optional(v.boolean(), false),
      verified_at: v.nullish(dateTime(), null),
    }),
    v.transform(({ verified_at, ...standing }) => ({ ...standing, verifiedAt: verified_at })),
  ),
);

/** Older servers send no standing at all: that is the empty one. */
export function parseStanding(reply: unknown): Standing | null {
  // Anything that is no object is read as {}, and the defaults fill in the rest. Null is left for
  // an object whose fields have the wrong shape.
  return parseStandingMembers(typeof reply === 'object' && reply !== null ? reply : {});
}

export const activeRoles = ({ roles }: Standing) =>
  roles.filter(({ status }) => status === 'active');

/**
 * Keeps expired roles besides the active ones, so it must not decide what a member may do.
 */
export const liveRoles = (roles: RoleBrief[]) => roles.filter(({ status }) => status !== 'revoked');

export const hasActiveRole = (standing: Standing) => activeRoles(standing).length > 0;

export const isMainAdmin = (standing: Standing) =>
  activeRoles(standing).some(({ role }) => role === 'main_admin');

export const isMeetingAdmin = (standing: Standing) =>
  activeRoles(standing).some(({ role }) => role === 'meeting_admin');

/** One role must cover both the fellowship and the region. */
export const mainAdminCovers = (
  standing: Standing,
  fellowship: string,
  regionCode: string | null,
) =>
  activeRoles(standing).some(
    ({ role, scopeFellowship, scopeRegion }) =>
      role === 'main_admin' &&
      (scopeFellowship === null || scopeFellowship === fellowship) &&
      (scopeRegion === null || scopeRegion.code === regionCode),
  );

/**
 * A group appears once for each active meeting admin role that names it, in the order of the
 * roles. A role with a null group adds nothing.
 */
export const meetingGroups = (standing: Standing): GroupBrief[] =>
  activeRoles(standing).flatMap(({ role, group }) =>
    role === 'meeting_admin' && group ? [group] : [],
  );
