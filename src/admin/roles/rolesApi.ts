/*
 * Describes the requests about roles, handle codes, verifications and group admins, and checks the
 * answers before their data goes further. The parsers take the server's snake_case fields, drop
 * those that no caller is given, and hand on camelCase objects. createRolesApi ties each path to
 * its parser, or to noContent where the answer brings no data. Each call takes `access` as its
 * first argument, so no session is kept here.
 */
import * as v from 'valibot';
import {
  type GroupBrief,
  parseGroupBrief,
  parseRoleList,
  type RoleBrief,
} from '@/account/standing';
import { createApi, noContent } from '@/api/api';
import type { Transport } from '@/api/client';
import { dateTime, finiteNumber, parserOf } from '@/api/parser';

/** What a member shows to an admin, who then knows whom they have before them. */
export interface HandleCode {
  code: string;
  expiresAt: number;
}

export interface ResolvedPerson {
  displayName: string;
  verified: boolean;
}

export interface NumberedPage<Item> {
  /** How many there are on all pages. */
  count: number;
  page: number;
  pageSize: number;
  results: Item[];
}

/** Somebody's being an admin of one group, now or once. */
export interface GroupAdminItem {
  id: number;
  displayName: string;
  /**
   * The parser accepts just these three words; another one fails the whole answer, not only this
   * item.
   */
  status: 'active' | 'expired' | 'revoked';
  /** The role gives its rights at this moment. */
  works: boolean;
  frozen: boolean;
}

export interface VerifiedMember {
  /** The verification's. */
  id: number;
  displayName: string;
}

const parseHandleCode = parserOf<HandleCode>(() =>
  v.pipe(
    v.object({ code: v.string(), expires_at: dateTime() }),
    v.transform(({ code, expires_at }) => ({ code, expiresAt: expires_at })),
  ),
);

/**
 * parseRoleList gets the raw value and may give null. The custom check after it makes that null a
 * failed parse, so a broken list is never taken for an empty one.
 */
const parseOwnRoles = parserOf<RoleBrief[]>(() =>
  v.pipe(
    v.object({ roles: v.unknown() }),
    v.transform(({ roles }) => parseRoleList(roles)),
    v.custom<RoleBrief[]>((roles) => roles !== null),
  ),
);

/**
 * The envelope that both paged lists share, around a schema for one item. A single bad item fails
 * the whole page, so `results` never comes with holes. Only `page_size` gets a new name; the other
 * fields pass through as they are.
 */
const pageOf = <Item>(item: v.GenericSchema<unknown, Item>) =>
  v.pipe(
    v.object({
      count: finiteNumber(),
      page: finiteNumber(),
      page_size: finiteNumber(),
      results: v.array(item),
    }),
    v.transform(({ page_size, ...page }): NumberedPage<Item> => ({ ...page, pageSize: page_size })),
  );

/**
 * The null check has to come after the transform: it is parseGroupBrief that gives null for a
 * group it can't read.
 */
const parseGroups = parserOf<NumberedPage<GroupBrief>>(() =>
  pageOf(
    v.pipe(
      v.unknown(),
      v.transform(parseGroupBrief),
      v.custom<GroupBrief>((group) => group !== null),
    ),
  ),
);

/**
 * The answer must carry `handle` as well, though it is not handed on.
 */
const parsePerson = parserOf<ResolvedPerson>(() =>
  v.pipe(
    v.object({ handle: v.string(), display_name: v.string(), verified: v.boolean() }),
    v.transform(({ display_name, verified }) => ({ displayName: display_name, verified })),
  ),
);

const parseVerified = parserOf<{ displayName: string }>(() =>
  v.pipe(
    v.object({ display_name: v.string(), verified_at: dateTime() }),
    v.transform(({ display_name }) => ({ displayName: display_name })),
  ),
);

/**
 * One shape for a single item and for the list, so that a grant, a restored role and the list are
 * read alike. `granted_at` has to be a valid date and time although callers don't get it.
 */
const adminItem = () =>
  v.pipe(
    v.object({
      id: finiteNumber(),
      display_name: v.string(),
      status: v.picklist(['active', 'expired', 'revoked']),
      works: v.boolean(),
      frozen: v.boolean(),
      granted_at: dateTime(),
    }),
    v.transform(
      ({ id, display_name, status, works, frozen }): GroupAdminItem => ({
        id,
        displayName: display_name,
        status,
        works,
        frozen,
      }),
    ),
  );

const parseAdminItem = parserOf<GroupAdminItem>(adminItem);
const parseAdmins = parserOf<GroupAdminItem[]>(() => v.array(adminItem()));

/**
 * `verified_at` is checked and then dropped. The `id` is kept because a verification is taken back
 * from the list by it, through revokeVerified.
 */
const parseVerifiedPage = parserOf<NumberedPage<VerifiedMember>>(() =>
  pageOf(
    v.pipe(
      v.object({ id: finiteNumber(), display_name: v.string(), verified_at: dateTime() }),
      v.transform(({ id, display_name }) => ({ id, displayName: display_name })),
    ),
  ),
);

export type RolesApi = ReturnType<typeof createRolesApi>;

export function createRolesApi(baseAddress: string, transport?: Transport) {
  const api = createApi(baseAddress, transport);
  // A plain string, so `{group_id}` stays in it as a placeholder; every call built on it passes
  // `group_id` in `path`.
  const group = '/api/admin/groups/{group_id}';
  return {
    issueHandleCode: (access: string) =>
      api.post('/api/account/handle-code', parseHandleCode, { access }),

    ownRoles: (access: string) => api.get('/api/account/roles', parseOwnRoles, { access }),

    resign: (access: string, grantId: number) =>
      api.post('/api/account/roles/{grant_id}/resign', noContent, {
        access,
        path: { grant_id: grantId },
      }),

    adminGroups: (access: string, search: string, page: number) =>
      api.get('/api/admin/groups', parseGroups, { access, query: { q: search, page } }),

    // Only looks the person up, yet is a POST, with the code in the body and so not in the
    // address. The change that follows sends the same code again.
    resolve: (access: string, code: string) =>
      api.post('/api/admin/handle-codes/resolve', parsePerson, { access, body: { code } }),

    verify: (access: string, code: string, groupId: number) =>
      api.post('/api/admin/verifications', parseVerified, {
        access,
        body: { code, via_group: groupId },
      }),

    // Works by the code that the person shows and needs no group, while revokeVerified works by
    // the verification's id within a group.
    revokeVerification: (access: string, code: string) =>
      api.post('/api/admin/verifications/revoke', noContent, { access, body: { code } }),

    groupAdmins: (access: string, groupId: number) =>
      api.get(`${group}/admins`, parseAdmins, { access, path: { group_id: groupId } }),

    /** With `verify`, a person whom nobody has verified yet is verified by the same step. */
    grantAdmin: (access: string, groupId: number, code: string, verify: boolean) =>
      api.post(`${group}/admins`, parseAdminItem, {
        access,
        path: { group_id: groupId },
        body: { code, verify },
      }),

    revokeAdmin: (access: string, groupId: number, grantId: number) =>
      api.delete(`${group}/admins/{grant_id}`, noContent, {
        access,
        path: { group_id: groupId, grant_id: grantId },
      }),

    // Answers with the admin's item in its new state, where revokeAdmin brings nothing back.
    restoreAdmin: (access: string, groupId: number, grantId: number) =>
      api.post(`${group}/admins/{grant_id}/restore`, parseAdminItem, {
        access,
        path: { group_id: groupId, grant_id: grantId },
      }),

    verifiedList: (access: string, groupId: number, page: number) =>
      api.get(`${group}/verified`, parseVerifiedPage, {
        access,
        path: { group_id: groupId },
        query: { page },
      }),

    revokeVerified: (access: string, groupId: number, verificationId: number) =>
      api.delete(`${group}/verified/{verification_id}`, noContent, {
        access,
        path: { group_id: groupId, verification_id: verificationId },
      }),
  };
}
